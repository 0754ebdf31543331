import { memo, useEffect, useRef } from 'react';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
} from 'react-native-reanimated';
import { type IconName, Ionicons, MaterialCommunityIcons } from '@/ui/icons';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';

interface Props {
  focused: boolean;
  iconName: IconName;
  iconType: 'ionicons' | 'material-community';
  color: string;
  size: number;
}

const spring = { mass: 1, damping: 12, stiffness: 200 };
// Turns back as soon as the icon is about there, instead of resting at its full size.
const outward = { ...spring, energyThreshold: 0.01 };

/** Bounces when its tab is chosen. */
export const AnimatedTabIcon = memo(function AnimatedTabIcon({
  focused,
  iconName,
  iconType,
  color,
  size,
}: Props) {
  const isReduced = useReduceMotionPreference();
  const scale = useSharedValue(1);
  const wasFocused = useRef(focused);

  useEffect(() => {
    const isChosen = focused && !wasFocused.current;
    wasFocused.current = focused;
    scale.set(isChosen && !isReduced ? withSequence(withSpring(1.2, outward), withSpring(1, spring)) : 1);
  }, [focused, isReduced, scale]);

  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const Icon = iconType === 'ionicons' ? Ionicons : MaterialCommunityIcons;
  return (
    <Animated.View aria-hidden style={style}>
      <Icon name={iconName} size={size} color={color} />
    </Animated.View>
  );
});
