/*
 * Wraps `ScrollView` so that the keyboard doesn't hide the focused field. Normally iOS adjusts the
 * insets by itself. Inside a parent that already ends above the keyboard, this is turned off, and
 * the layout handler scrolls to the field instead. Children can request scrolling through
 * `ScrollIntoViewContext`.
 */
import { type Ref, useContext, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, TextInput } from 'react-native';
import { AboveKeyboardContext, ScrollIntoViewContext, scrollIntoView } from './aboveKeyboard';
import { pageColumn } from './pageColumn';
import { useKeyboardHeight } from './useKeyboardHeight';

interface FormScrollViewProps extends Omit<ScrollViewProps, 'ref'> {
  ref?: Ref<ScrollViewInstance>;
}

/** A `ScrollView` that keeps the focused field visible above the on-screen keyboard. */
export function FormScrollView({ ref, onLayout, contentContainerStyle, ...props }: FormScrollViewProps) {
  const isAboveKeyboard = useContext(AboveKeyboardContext);
  const isKeyboardOpen = useKeyboardHeight() > 0;
  const scroller = useRef<ScrollViewInstance>(null);
  // The component needs the scroller itself, so the caller's ref gets the same instance through
  // this handle.
  useImperativeHandle(ref, () => scroller.current as ScrollViewInstance, []);
  return (
    <ScrollIntoViewContext
      value={(view, bottomPadding) => scrollIntoView(scroller.current, view, bottomPadding)}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets={!isAboveKeyboard}
        {...props}
        ref={scroller}
        contentContainerStyle={[pageColumn, contentContainerStyle]}
        onLayout={(event) => {
          // `onLayout` is taken out of the props because this handler would otherwise replace the
          // caller's.
          onLayout?.(event);
          // iOS doesn't scroll multiline fields into view by itself.
          if (isAboveKeyboard && isKeyboardOpen)
            scrollIntoView(scroller.current, TextInput.State.currentlyFocusedInput());
        }}
      />
    </ScrollIntoViewContext>
  );
}
