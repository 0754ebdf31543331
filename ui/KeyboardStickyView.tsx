import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AboveKeyboardContext } from './aboveKeyboard';
import { useKeyboardHeight } from './useKeyboardHeight';

type KeyboardStickyViewProps = {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Taken for the sake of callers written for another container; both have no effect. */
  behavior?: 'height' | 'position' | 'padding';
  keyboardVerticalOffset?: number;
};

/** Ends just above the on-screen keyboard. */
export function KeyboardStickyView({ style, children }: KeyboardStickyViewProps) {
  const marginBottom = useKeyboardHeight();
  return (
    <View style={[style, { marginBottom }]}>
      <AboveKeyboardContext value={true}>{children}</AboveKeyboardContext>
    </View>
  );
}
