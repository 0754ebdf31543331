import { useContext, useEffect, useState } from 'react';
import { Keyboard, type KeyboardEvent, Platform } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** How much of the window's bottom the on-screen keyboard covers, in points. */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(() => Keyboard.metrics()?.height ?? 0);
  const navigationBar = useContext(SafeAreaInsetsContext)?.bottom ?? 0;

  useEffect(() => {
    const show = (event: KeyboardEvent) => setHeight(event.endCoordinates.height);
    const hide = () => setHeight(0);
    // iOS tells of the movement before it starts, Android only when it is over.
    const phase = Platform.OS === 'ios' ? 'Will' : 'Did';
    const listeners = [
      Keyboard.addListener(`keyboard${phase}Show`, show),
      Keyboard.addListener(`keyboard${phase}Hide`, hide),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  // Android measures the keyboard from the top of the navigation bar, behind which the window reaches.
  return height > 0 && Platform.OS === 'android' ? height + navigationBar : height;
}
