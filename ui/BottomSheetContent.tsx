import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { AppText } from './AppText';
import { AboveKeyboardContext } from './aboveKeyboard';
import { Colors } from './colors';
import { FormScrollView } from './FormScrollView';
import { FormLockContext } from './formLock';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import { useKeyboardHeight } from './useKeyboardHeight';

export interface BottomSheetContentProps {
  visible: boolean;
  /** Called when the user closes the sheet. Should set `visible` to false. */
  onClose: () => void;
  title?: string;
  /** The sheet's name for screen readers. Defaults to `title`. */
  'aria-label'?: string;
  eyebrow?: string;
  /** The name of the Close button for screen readers. */
  closeLabel?: string;
  /** Shows a Back button next to the title. */
  onBack?: () => void;
  /** While this is true, the user can't close the sheet, and its controls are disabled. */
  busy?: boolean;
  /** For sheets with input that would be lost by an accidental tap on the backdrop. */
  ignoresBackdropPress?: boolean;
  children?: ReactNode;
  avoidKeyboard?: boolean;
  maxHeightPercent?: number;
  /** Makes the sheet `maxHeightPercent` high even if its content needs less. */
  fillHeight?: boolean;
  /** Wraps the children in a `FormScrollView`, with gaps between them. */
  scroll?: boolean;
  /** For example buttons. Pinned below the content, but part of it if `scroll` is set and there is little height. */
  footer?: ReactNode;
}

/** With less height above the keyboard, the footer of a sheet with `scroll` isn't pinned. At font scale 1. */
const MIN_HEIGHT_FOR_FOOTER = 420;

export function BottomSheetContent({
  visible,
  onClose,
  title,
  eyebrow,
  closeLabel = 'Close',
  onBack,
  busy = false,
  ignoresBackdropPress = false,
  children,
  avoidKeyboard = false,
  maxHeightPercent = 92,
  fillHeight = false,
  scroll = false,
  footer,
}: BottomSheetContentProps) {
  const insets = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  const keyboardHeight = useKeyboardHeight();
  const isCramped = scroll && (height - keyboardHeight) / fontScale < MIN_HEIGHT_FOR_FOOTER;
  const offset = useSharedValue(0);
  const dragStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const maxHeight = `${maxHeightPercent}%` as const;
  const bottomPadding = Math.max(insets.bottom, 20) + 12;
  const scrollsToEdge = scroll && (!footer || isCramped);

  // Reset the drag offset when the sheet opens, and after a drag that didn't close it, for example because it is busy.
  // A reset when it closes would move the sheet back up during the closing animation.
  const [dismissals, setDismissals] = useState(0);
  useEffect(() => {
    if (visible) offset.set(0);
  }, [visible, dismissals, offset]);

  const dismiss = () => {
    onClose();
    setDismissals((count) => count + 1);
  };
  const drag = Gesture.Pan()
    .withTestId('sheet-drag')
    .onUpdate((event) => {
      offset.set(Math.max(0, event.translationY));
    })
    .onEnd((event) => {
      if (offset.get() > 80 || event.velocityY > 800) {
        offset.set(
          withTiming(600, { duration: 200 }, (finished) => {
            if (finished) scheduleOnRN(dismiss);
          }),
        );
      } else {
        offset.set(withSpring(0, { mass: 1, damping: 20, stiffness: 300 }));
      }
    });

  return (
    // On Android, a modal is a separate window, which the app's own `GestureHandlerRootView` doesn't cover.
    <GestureHandlerRootView style={[styles.overlay, avoidKeyboard && { paddingBottom: keyboardHeight }]}>
      {/* Not a button: keyboard and screen reader users have other ways to close the sheet. */}
      <View
        testID="sheet-backdrop"
        style={StyleSheet.absoluteFill}
        onStartShouldSetResponder={() => true}
        onResponderRelease={(event) => {
          if (ignoresBackdropPress) return;
          // After a tap on a touchscreen, a browser would otherwise also click what is behind the backdrop.
          event.preventDefault();
          onClose();
        }}
      />
      <Animated.View
        testID="sheet"
        onAccessibilityEscape={onClose}
        style={[
          styles.sheet,
          { paddingBottom: scrollsToEdge ? 0 : bottomPadding },
          fillHeight ? { height: maxHeight } : { maxHeight },
          dragStyle,
        ]}
      >
        <GestureDetector gesture={drag}>
          <View style={styles.dragArea}>
            <View style={styles.handle} />
            {title ? (
              <View style={styles.header}>
                {onBack ? (
                  <IconButton
                    accessibilityLabel="Go back"
                    disabled={busy}
                    onPress={onBack}
                    icon={<Ionicons name="arrow-back" size={18} color={Colors.textPrimary} />}
                    style={styles.close}
                  />
                ) : null}
                <View style={styles.titles}>
                  {eyebrow ? <AppText kind="caption">{eyebrow}</AppText> : null}
                  <AppText kind="section" numberOfLines={3}>
                    {title}
                  </AppText>
                </View>
                <IconButton
                  accessibilityLabel={closeLabel}
                  disabled={busy}
                  onPress={onClose}
                  icon={<Ionicons name="close" size={18} color={Colors.textPrimary} />}
                  style={styles.close}
                />
              </View>
            ) : null}
          </View>
        </GestureDetector>
        <FormLockContext value={busy}>
          <AboveKeyboardContext value={avoidKeyboard}>
            {scroll ? (
              <FormScrollView
                style={[styles.scroller, fillHeight && styles.fillHeight]}
                contentContainerStyle={[styles.content, { paddingBottom: scrollsToEdge ? bottomPadding : 4 }]}
              >
                {children}
                {isCramped && footer ? <View style={styles.actions}>{footer}</View> : null}
              </FormScrollView>
            ) : (
              children
            )}
          </AboveKeyboardContext>
          {footer && !isCramped ? <View style={[styles.actions, styles.footer]}>{footer}</View> : null}
        </FormLockContext>
      </Animated.View>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', backgroundColor: Colors.blackAlpha75 },
  sheet: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    paddingHorizontal: 22,
    paddingTop: 12,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.bgSecondary,
  },
  // Extends over the sheet's padding up to its edges.
  dragArea: { marginTop: -12, marginHorizontal: -22, paddingHorizontal: 22, paddingTop: 16 },
  handle: {
    width: 36,
    height: 4,
    alignSelf: 'center',
    marginBottom: 12,
    borderRadius: 2,
    backgroundColor: Colors.whiteAlpha15,
  },
  scroller: { flexGrow: 0, flexShrink: 1 },
  fillHeight: { flexGrow: 1 },
  content: { gap: 16 },
  actions: { gap: 8 },
  footer: { paddingTop: 16 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginBottom: 12,
  },
  titles: { flex: 1, gap: 4 },
  close: {
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.whiteAlpha06,
  },
});
