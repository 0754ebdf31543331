import { useContext, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { SafeAreaFrameContext } from 'react-native-safe-area-context';
import { AboveKeyboardContext } from './aboveKeyboard';
import type * as everywhere from './FormScrollView';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * The keyboard lies over the window. The scroller ends above it, and then shows the field by itself. What stands beneath
 * the scroller is covered first.
 */
export const FormScrollView: typeof everywhere.FormScrollView = ({ style, ...props }) => {
  const isAboveKeyboard = useContext(AboveKeyboardContext);
  const keyboard = useKeyboardHeight();
  const window = useContext(SafeAreaFrameContext);
  const place = useRef<ViewInstance>(null);
  const [beneath, setBeneath] = useState(0);
  const marginBottom = isAboveKeyboard ? 0 : Math.max(0, keyboard - beneath);
  return (
    <View
      ref={place}
      style={[styles.place, style]}
      onLayout={() =>
        place.current?.measure((_x, _y, _width, height, _left, top) =>
          setBeneath(Math.max(0, (window?.height ?? 0) - top - height)),
        )
      }
    >
      <ScrollView keyboardShouldPersistTaps="handled" {...props} style={{ marginBottom }} />
    </View>
  );
};

const styles = StyleSheet.create({ place: { flexGrow: 1, flexShrink: 1 } });
