import { useContext, useEffect, useState } from 'react';
import { Keyboard, type KeyboardEvent, Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** Returns how many points of the window the on-screen keyboard covers. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(() => Keyboard.metrics()?.height ?? 0);
  const navigationBar = useContext(SafeAreaInsetsContext)?.bottom ?? 0;

  useEffect(() => {
    const show = (event: KeyboardEvent) => setHeight(event.endCoordinates.height);
    const hide = () => setHeight(0);
    // Android has no `keyboardWill…` events.
    const phase = Platform.OS === 'ios' ? 'Will' : 'Did';
    const listeners = [
      Keyboard.addListener(`keyboard${phase}Show`, show),
      Keyboard.addListener(`keyboard${phase}Hide`, hide),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  // On Android, the keyboard's height doesn't include the navigation bar, which the window extends behind.
  return height > 0 && Platform.OS === 'android' ? height + navigationBar : height;
}
