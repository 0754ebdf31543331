import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { closeOnBrowserBack } from '@/platform/browserBackButton';

/** Hears Android's and the browser's Back in place of the navigator, while the screen is shown. */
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
