import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { closeOnBrowserBack } from '@/platform/browserBackButton';

/**
 * While the screen is focused, handles the Back button instead of the navigator: on Android, and in browsers with the
 * Navigation API.
 */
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
