import { type PropsWithChildren, useEffect } from 'react';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
} from 'react-native-reanimated';

const spring = { mass: 1, damping: 12, stiffness: 200 };
// Turns back as soon as it is about there, instead of resting at its full size.
const outward = { ...spring, energyThreshold: 0.01 };

/** What has just come to the front springs out and back once. */
export function Bounce({ children }: PropsWithChildren) {
  const scale = useSharedValue(1);
  useEffect(() => {
    scale.set(withSequence(withSpring(1.2, outward), withSpring(1, spring)));
  }, [scale]);
  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return <Animated.View style={style}>{children}</Animated.View>;
}
