import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { closeOnBrowserBack } from '@/platform/browserBackButton';

/** Hears Android's and the browser's Back in place of the navigator, while the screen is shown. */
export function useBackPress(back: () => void): void {
  const isFocused = useIsFocused();
  const handlePress = useEffectEvent(back);
  useEffect(() => {
    if (!isFocused) return;
    const letGo = closeOnBrowserBack(() => handlePress());
    const button = BackHandler.addEventListener('hardwareBackPress', () => {
      handlePress();
      return true;
    });
    return () => {
      letGo();
      button.remove();
    };
  }, [isFocused]);
}
