/*
 * Draws a gradient, a pulsing glow, the logo and a spinner while the app isn't ready. One timer
 * starts when the component mounts. When it fires, it adds a line of text and takes away the
 * native splash, so that this view is what the user sees. The animations are constants outside the
 * component, so the render caused by the timer gets the same objects.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Dimensions, StyleSheet, Text, View } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { hideNativeSplash } from '@/platform/nativeSplash';
import { Colors, themeStatusBarExpoStyle } from '@/ui/colors';
import { Logo } from '@/ui/Logo';
import { FontFamily, FontSize } from '@/ui/tokens';

const SLOW_START_MS = 5_000;

interface SplashScreenProps {
  skipLogoAnimation?: boolean;
}

/**
 * On phones, replaces the native splash screen if the startup takes longer than `SLOW_START_MS`. Also shown while the
 * status of the partner agreement is loading.
 */
export function SplashScreen({ skipLogoAnimation = false }: SplashScreenProps) {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => {
      setIsSlow(true);
      hideNativeSplash();
    }, SLOW_START_MS);
    // Without this, a splash that unmounts within the five seconds would still hide the native
    // splash later.
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.page}>
      <StatusBar style={themeStatusBarExpoStyle} />
      <LinearGradient
        colors={[Colors.bgPrimary, Colors.bgBody, Colors.bgPrimary]}
        style={StyleSheet.absoluteFill}
      />
      <AnimatedView style={[styles.glow, glowAnimation]} />
      <AnimatedView style={skipLogoAnimation ? undefined : logoAnimation}>
        <Logo size="lg" />
      </AnimatedView>
      <View role="status" style={styles.activity}>
        {isSlow ? <Text style={styles.text}>Still connecting to Velostra…</Text> : null}
        <ActivityIndicator size="small" color={Colors.accent} />
      </View>
    </View>
  );
}

/**
 * Read once, when the module loads, so a later rotation or resize doesn't change the glow. A
 * window 390 wide gives 273, and a radius of half of that makes it a circle.
 */
const glowSize = Dimensions.get('window').width * 0.7;

// CSS animations keep running while the JavaScript thread is busy loading the app.
const glowAnimation = {
  opacity: 0.04,
  animationName: { from: { opacity: 0.04 }, to: { opacity: 0.12 } },
  animationDuration: 1500,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
} as const;

/**
 * Plays once. The logo is opaque after 800 ms, while the scale has no value at 80% and so grows
 * for the full 1000 ms.
 */
const logoAnimation = {
  animationName: {
    from: { opacity: 0, transform: [{ scale: 0.9 }] },
    '80%': { opacity: 1 },
    to: { opacity: 1, transform: [{ scale: 1 }] },
  },
  animationDuration: 1000,
  animationTimingFunction: 'ease-in-out',
} as const;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.bgPrimary },
  glow: {
    position: 'absolute',
    width: glowSize,
    height: glowSize,
    borderRadius: glowSize / 2,
    backgroundColor: Colors.accent,
    shadowColor: Colors.accent,
    shadowOffset: { width: 0, height: 0 },
    shadowOpacity: 1,
    shadowRadius: 100,
    elevation: 20,
  },
  activity: { position: 'absolute', bottom: 80, alignSelf: 'center', gap: 16 },
  text: { fontFamily: FontFamily.medium, fontSize: FontSize.base, color: Colors.textSecondary },
});
