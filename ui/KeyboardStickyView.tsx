import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AboveKeyboardContext } from './aboveKeyboard';
import { useKeyboardHeight } from './useKeyboardHeight';

type KeyboardStickyViewProps = {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /**
   * `behavior` and `keyboardVerticalOffset` have no effect. They are accepted because `KeyboardAvoidingView` has them.
   */
  behavior?: 'height' | 'position' | 'padding';
  keyboardVerticalOffset?: number;
};

/** Ends above the on-screen keyboard. */
export function KeyboardStickyView({ style, children }: KeyboardStickyViewProps) {
  const marginBottom = useKeyboardHeight();
  return (
    <View style={[style, { marginBottom }]}>
      <AboveKeyboardContext value={true}>{children}</AboveKeyboardContext>
    </View>
  );
}
