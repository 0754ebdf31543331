/*
 * Draws a tab's icon and wraps it in `Bounce` once the user selects the tab, unless reduced motion
 * is preferred. The icon itself is hidden from assistive technology.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import { Bounce } from '@/ui/Bounce';
import { type IconName, Ionicons, MaterialCommunityIcons } from '@/ui/icons';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';

interface Props {
  focused: boolean;
  iconName: IconName;
  iconType: 'ionicons' | 'material-community';
  color: string;
  size: number;
}

export const AnimatedTabIcon = memo(function AnimatedTabIcon({
  focused,
  iconName,
  iconType,
  color,
  size,
}: Props) {
  const isReduced = useReduceMotionPreference();
  // The initial tab doesn't bounce, because the user hasn't selected it.
  const [isInitialTab, setInitialTab] = useState(focused);
  // Setting state during render makes React render again at once. The flag never becomes true
  // again, so returning to the initial tab does bounce.
  if (isInitialTab && !focused) setInitialTab(false);

  const Icon = iconType === 'ionicons' ? Ionicons : MaterialCommunityIcons;
  const icon = <Icon name={iconName} size={size} color={color} />;
  if (!focused || isInitialTab || isReduced) return <View aria-hidden>{icon}</View>;
  return (
    <View aria-hidden>
      <Bounce>{icon}</Bounce>
    </View>
  );
});
