import { type Ref, useContext, useImperativeHandle, useRef } from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  TextInput,
  type ViewInstance,
} from 'react-native';
import { AboveKeyboardContext, getOffsetToShow, ScrollIntoViewContext } from './aboveKeyboard';
import { useKeyboardHeight } from './useKeyboardHeight';

interface FormScrollViewProps extends Omit<ScrollViewProps, 'ref'> {
  ref?: Ref<ScrollViewInstance>;
}

type Measurable = Pick<ViewInstance, 'getBoundingClientRect'> | null | undefined;

function scrollIntoView(scroller: ScrollViewInstance | null, view: Measurable, bottomPadding = 0) {
  const content = scroller?.getInnerViewRef()?.getBoundingClientRect();
  if (!scroller || !view || !content) return;
  const { top, bottom } = scroller.getBoundingClientRect();
  const y = getOffsetToShow(view.getBoundingClientRect(), content, { top, bottom: bottom - bottomPadding });
  if (y !== null) scroller.scrollTo({ y, animated: true });
}

/** The scroller of a page with fields: whichever is typed into stays in view above the on-screen keyboard. */
export function FormScrollView({ ref, onLayout, ...props }: FormScrollViewProps) {
  const isAboveKeyboard = useContext(AboveKeyboardContext);
  const isKeyboardOpen = useKeyboardHeight() > 0;
  const scroller = useRef<ScrollViewInstance>(null);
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
        onLayout={(event) => {
          onLayout?.(event);
          // A scroller that has become lower shows fields of one line by itself, but not longer ones.
          if (isAboveKeyboard && isKeyboardOpen)
            scrollIntoView(scroller.current, TextInput.State.currentlyFocusedInput());
        }}
      />
    </ScrollIntoViewContext>
  );
}
