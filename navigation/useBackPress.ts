import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { closeOnBrowserBack } from '@/platform/browserBackButton';

/** Handles the Back button of Android and browsers instead of the navigator, while the screen is focused. */
export function useBackPress(onBack: () => void): void {
  const isFocused = useIsFocused();
  const handlePress = useEffectEvent(onBack);
  useEffect(() => {
    if (!isFocused) return;
    const unsubscribeBrowserBack = closeOnBrowserBack(() => handlePress());
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      handlePress();
      return true;
    });
    return () => {
      unsubscribeBrowserBack();
      subscription.remove();
    };
  }, [isFocused]);
}
