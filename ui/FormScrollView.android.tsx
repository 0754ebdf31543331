import { useContext, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { SafeAreaFrameContext } from 'react-native-safe-area-context';
import { AboveKeyboardContext } from './aboveKeyboard';
import type * as shared from './FormScrollView';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * The keyboard lies over the window. The scroller ends above it, and then shows the field by itself. What stands beneath
 * the scroller is covered first.
 */
export const FormScrollView: typeof shared.FormScrollView = ({ style, ...props }) => {
  const isAboveKeyboard = useContext(AboveKeyboardContext);
  const keyboardHeight = useKeyboardHeight();
  const window = useContext(SafeAreaFrameContext);
  const container = useRef<ViewInstance>(null);
  const [spaceBelow, setSpaceBelow] = useState(0);
  const marginBottom = isAboveKeyboard ? 0 : Math.max(0, keyboardHeight - spaceBelow);
  return (
    <View
      ref={container}
      style={[styles.container, style]}
      onLayout={() =>
        container.current?.measure((_x, _y, _width, height, _left, top) =>
          setSpaceBelow(Math.max(0, (window?.height ?? 0) - top - height)),
        )
      }
    >
      <ScrollView keyboardShouldPersistTaps="handled" {...props} style={{ marginBottom }} />
    </View>
  );
};

const styles = StyleSheet.create({ container: { flexGrow: 1, flexShrink: 1 } });
