/*
 * Shows a toast that springs in from above, stays for `duration`, then slides out and calls
 * `onHide`. The `isLeaving` state drives this: each change starts the matching animation and the
 * timer for the next step. The position and opacity live in shared values, so the animation runs
 * without rendering the component again. A parent has to remove the toast when `onHide` is called.
 */
import { useEffect, useState } from 'react';
import { AccessibilityInfo, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { Colors, type ColorToken } from './colors';
import { IconButton } from './IconButton';
import { type IconName, Ionicons } from './icons';
import type { ToastProps, ToastType } from './Toast';
import { Elevation, FontFamily, FontSize, Radius } from './tokens';

const looks: Record<ToastType, [icon: IconName, color: ColorToken]> = {
  success: ['checkmark-circle', 'success'],
  error: ['alert-circle', 'error'],
  info: ['information-circle', 'accent'],
  saved: ['bookmark', 'accent'],
};

/**
 * The starting offset and the one it leaves to, in points above its resting place.
 */
const ABOVE = -100;
/**
 * Used for both the exit animation and the timer before `onHide`, so the toast isn't removed
 * halfway through its slide.
 */
const LEAVE_MS = 300;

export function ShownToast({ message, type = 'info', onHide, duration = 2400 }: Omit<ToastProps, 'visible'>) {
  const [isLeaving, setLeaving] = useState(false);
  const offset = useSharedValue(ABOVE);
  const opacity = useSharedValue(0);
  const moved = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }],
  }));

  // Runs on mount and whenever `isLeaving` changes. With the defaults, the toast starts to leave
  // after 2400 ms and `onHide` follows 300 ms later, at 2700 ms.
  useEffect(() => {
    if (isLeaving) {
      offset.set(withTiming(ABOVE, { duration: LEAVE_MS }));
      opacity.set(withTiming(0, { duration: LEAVE_MS }));
    } else {
      offset.set(withSpring(0, { mass: 1, damping: 18, stiffness: 200 }));
      opacity.set(withTiming(1, { duration: 200 }));
    }
    const timer = isLeaving ? setTimeout(onHide, LEAVE_MS) : setTimeout(() => setLeaving(true), duration);
    // Clears the pending step when the direction changes or the toast unmounts, so closing it
    // early doesn't lead to a second `onHide` from the timer.
    return () => clearTimeout(timer);
  }, [isLeaving]);

  useEffect(() => {
    // A new message brings back a toast that is on its way out.
    setLeaving(false);
    // Also runs on mount, so the first message is announced too.
    AccessibilityInfo.announceForAccessibility(message);
  }, [message]);

  const [icon, token] = looks[type];
  // The tile behind the icon appends two hex digits to this colour for its opacity, so the value
  // has to be a six-digit hex colour.
  const color = Colors[token];
  return (
    <Animated.View role="alert" style={[styles.toast, moved]}>
      <View style={[styles.tile, { backgroundColor: `${color}20` }]}>
        <Ionicons name={icon} size={20} color={color} />
      </View>
      <Text style={styles.message}>{message}</Text>
      <IconButton
        accessibilityLabel="Close"
        onPress={onHide}
        icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
        style={styles.close}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  toast: {
    ...Elevation.card,
    position: 'absolute',
    top: 56,
    left: 20,
    right: 20,
    zIndex: 1000,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingLeft: 12,
    paddingRight: 4,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.bgElevated,
  },
  tile: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.inline,
  },
  message: {
    flex: 1,
    color: Colors.textPrimary,
    fontFamily: FontFamily.medium,
    fontSize: FontSize.sm,
    lineHeight: FontSize.sm * 1.4,
  },
  close: { width: 44 },
});
