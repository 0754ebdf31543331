import { type ReactElement, useState } from 'react';
import {
  ActivityIndicator,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import Svg, { Polygon } from 'react-native-svg';
import { haptics } from '@/platform/haptics';
import { Colors } from './colors';
import { FontFamily, FontSize, LetterSpacing } from './tokens';

type PrimaryCTAProps = {
  label: string;
  onPress?: () => void;
  isLoading?: boolean;
  disabled?: boolean;
  icon?: ReactElement;
  iconPosition?: 'left' | 'right';
  style?: StyleProp<ViewStyle>;
  /** Cuts off the top-left and bottom-right corners. */
  hasChamfer?: boolean;
};

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);
const spring = { mass: 1, damping: 15, stiffness: 400 };

export function PrimaryCTA({
  label,
  onPress,
  isLoading = false,
  disabled = false,
  icon,
  iconPosition = 'right',
  style,
  hasChamfer = false,
}: PrimaryCTAProps) {
  const isDisabled = disabled || isLoading;
  const scale = useSharedValue(1);
  const scaleStyle = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const [size, setSize] = useState({ width: 0, height: 0 });

  return (
    <AnimatedPressable
      role="button"
      aria-label={label}
      aria-busy={isLoading}
      disabled={isDisabled}
      onPress={onPress}
      onPressIn={() => {
        haptics.light();
        scale.set(withSpring(0.96, spring));
      }}
      onPressOut={() => scale.set(withSpring(1, spring))}
      onLayout={hasChamfer ? (event) => setSize(event.nativeEvent.layout) : undefined}
      style={[
        styles.button,
        hasChamfer ? !isDisabled && styles.chamfered : styles.plain,
        isDisabled && styles.disabled,
        style,
        scaleStyle,
      ]}
    >
      {hasChamfer && size.width > 0 && size.height > 0 && <ChamferedFill {...size} />}
      {isLoading ? (
        <ActivityIndicator size="small" color={Colors.onAccent} />
      ) : (
        <>
          {icon && iconPosition === 'left' && <View style={styles.iconLeft}>{icon}</View>}
          <Text style={styles.label}>{label}</Text>
          {icon && iconPosition === 'right' && <View style={styles.iconRight}>{icon}</View>}
        </>
      )}
    </AnimatedPressable>
  );
}

function ChamferedFill({ width, height }: { width: number; height: number }) {
  const cut = 10;
  const points = `${cut},0 ${width},0 ${width},${height - cut} ${width - cut},${height} 0,${height} 0,${cut}`;
  return (
    <View style={[StyleSheet.absoluteFill, styles.fill]}>
      <Svg width={width} height={height}>
        <Polygon points={points} fill={Colors.accent} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  button: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 18,
    paddingHorizontal: 28,
    shadowColor: Colors.accent,
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.35,
    shadowRadius: 12,
    elevation: 8,
  },
  plain: { backgroundColor: Colors.accent, borderRadius: 14 },
  // In browsers, a box shadow would show the uncut corners. `drop-shadow` follows the drawn shape.
  chamfered:
    Platform.OS === 'web' ? { shadowOpacity: 0, filter: `drop-shadow(0 4px 6px ${Colors.accent}59)` } : {},
  disabled: { opacity: 0.45, shadowOpacity: 0, elevation: 0 },
  fill: { pointerEvents: 'none' },
  label: {
    flexShrink: 1,
    color: Colors.onAccent,
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.md,
    letterSpacing: LetterSpacing.wide,
    textAlign: 'center',
  },
  iconLeft: { marginRight: 2 },
  iconRight: { marginLeft: 2 },
});
