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
  /** Asks the owner to set `visible` to false. */
  onClose: () => void;
  title?: string;
  /** Names a sheet that draws its own title. */
  'aria-label'?: string;
  /** A few words over the title. */
  eyebrow?: string;
  /** What screen readers call the close button. */
  closeLabel?: string;
  /** Leads to the step before this one. */
  onBack?: () => void;
  /** Its action is running: the sheet stays until that has ended. */
  busy?: boolean;
  /** A touch beside the sheet changes nothing, as it would lose what has been chosen there. */
  ignoresBackdropPress?: boolean;
  children?: ReactNode;
  /** Lifts the sheet above the on-screen keyboard. */
  avoidKeyboard?: boolean;
  maxHeightPercent?: number;
  /** Exactly `maxHeightPercent` tall instead of at most that. */
  fillHeight?: boolean;
  /** Puts the parts under one another, and lets them scroll where they are higher than the sheet. */
  scroll?: boolean;
  /** Stays below what scrolls, where there is room for both: the sheet's action, and what leaves it. */
  footer?: ReactNode;
}

/** With less height than this, by the size of the text, the footer scrolls with the rest. */
const MIN_HEIGHT_FOR_FOOTER = 420;

/** What a `BottomSheet` consists of. */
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
  // Where nothing stands below it, what scrolls goes as far as the sheet's own edge.
  const scrollsToEdge = scroll && (!footer || isCramped);

  // After a dismissal the sheet stays down while its layer leaves. An owner that keeps it open gets it back.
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
    // On Android a modal is a window of its own, which the gesture root of the app doesn't reach.
    <GestureHandlerRootView style={[styles.overlay, avoidKeyboard && { paddingBottom: keyboardHeight }]}>
      {/* A plain view, not a button: keyboards and screen readers have better ways out. */}
      <View
        testID="sheet-backdrop"
        style={StyleSheet.absoluteFill}
        onStartShouldSetResponder={() => true}
        onResponderRelease={(event) => {
          if (ignoresBackdropPress) return;
          // A browser would press what lies beneath as well.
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
  // Begins at the sheet's own edge.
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
