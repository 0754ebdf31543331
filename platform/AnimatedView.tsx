import Animated from 'react-native-reanimated';

/** A view whose style has animations by rule, as in CSS: they run beside the script, however busy that is. */
export const AnimatedView = Animated.View;
