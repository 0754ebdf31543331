import Animated from 'react-native-reanimated';

/** Supports Reanimated's CSS animations, which run smoothly even if the JavaScript thread is busy. */
export const AnimatedView = Animated.View;
