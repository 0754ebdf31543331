/*
 * Shortens the scroller by the part of the keyboard that overlaps it. The outer view is measured
 * at each layout to find the space between it and the window's bottom, and the inner `ScrollView`
 * gets the rest of the keyboard's height as a margin. Children can scroll a view into view through
 * `ScrollIntoViewContext`.
 */
import { useContext, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View, type ViewInstance } from 'react-native';
import { SafeAreaFrameContext } from 'react-native-safe-area-context';
import { AboveKeyboardContext, ScrollIntoViewContext, scrollIntoView } from './aboveKeyboard';
import type * as shared from './FormScrollView';
import { pageColumn } from './pageColumn';
import { useKeyboardHeight } from './useKeyboardHeight';

/**
 * On Android, the keyboard covers the bottom of the window. This scroller ends above it, and Android then scrolls the
 * focused field into view.
 */
export const FormScrollView: typeof shared.FormScrollView = ({
  ref,
  style,
  contentContainerStyle,
  ...props
}) => {
  // A parent that already ends above the keyboard sets this. A margin here would then count the
  // keyboard twice.
  const isAboveKeyboard = useContext(AboveKeyboardContext);
  const keyboardHeight = useKeyboardHeight();
  const window = useContext(SafeAreaFrameContext);
  const container = useRef<ViewInstance>(null);
  const scroller = useRef<ScrollViewInstance>(null);
  // Gives the caller the inner scroller, not the outer view, while this component keeps its own
  // ref to it.
  useImperativeHandle(ref, () => scroller.current as ScrollViewInstance, []);
  const [spaceBelow, setSpaceBelow] = useState(0);
  // With a keyboard of 324 and 100 below the scroller, the margin is 224. A keyboard lower than
  // that space needs none.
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
      <ScrollIntoViewContext
        value={(view, bottomPadding) => scrollIntoView(scroller.current, view, bottomPadding)}
      >
        <ScrollView
          keyboardShouldPersistTaps="handled"
          {...props}
          ref={scroller}
          style={{ marginBottom }}
          contentContainerStyle={[pageColumn, contentContainerStyle]}
        />
      </ScrollIntoViewContext>
    </View>
  );
};

const styles = StyleSheet.create({ container: { flexGrow: 1, flexShrink: 1 } });
