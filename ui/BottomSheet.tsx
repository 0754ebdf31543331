import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { Colors } from './colors';
import { IconButton } from './IconButton';
import { Ionicons } from './icons';
import { Modal } from './Modal';
import { FontFamily, FontSize } from './tokens';
import { useKeyboardHeight } from './useKeyboardHeight';

type BottomSheetProps = {
  visible: boolean;
  /** Asks the owner to set `visible` to false. */
  onClose: () => void;
  title?: string;
  children?: ReactNode;
  /** Lifts the sheet above the on-screen keyboard. */
  avoidKeyboard?: boolean;
  maxHeightPercent?: number;
  /** Exactly `maxHeightPercent` tall instead of at most that. */
  fillHeight?: boolean;
};

export function BottomSheet(props: BottomSheetProps) {
  const { visible, onClose, title } = props;
  return (
    <Modal transparent visible={visible} onRequestClose={onClose} animationType="slide" aria-label={title}>
      {/* On Android a modal is a window of its own, which the gesture root of the app doesn't reach. */}
      <GestureHandlerRootView style={styles.root}>
        <Sheet {...props} />
      </GestureHandlerRootView>
    </Modal>
  );
}

function Sheet({
  visible,
  onClose,
  title,
  children,
  avoidKeyboard = false,
  maxHeightPercent = 92,
  fillHeight = false,
}: BottomSheetProps) {
  const insets = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  const keyboardHeight = useKeyboardHeight();
  const offset = useSharedValue(0);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const limit = `${maxHeightPercent}%` as const;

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
    <View style={[styles.overlay, avoidKeyboard && { paddingBottom: keyboardHeight }]}>
      {/* A plain view, not a button: keyboards and screen readers have better ways out. */}
      <View
        testID="sheet-backdrop"
        style={StyleSheet.absoluteFill}
        onStartShouldSetResponder={() => true}
        onResponderRelease={onClose}
      />
      <Animated.View
        testID="sheet"
        onAccessibilityEscape={onClose}
        style={[
          styles.sheet,
          { paddingBottom: Math.max(insets.bottom, 20) + 12 },
          fillHeight ? { height: limit } : { maxHeight: limit },
          moved,
        ]}
      >
        <GestureDetector gesture={drag}>
          <View style={styles.dragArea}>
            <View style={styles.handle} />
            {title ? (
              <View style={styles.header}>
                <Text role="heading" numberOfLines={fontScale > 1 ? 2 : 1} style={styles.title}>
                  {title}
                </Text>
                <IconButton
                  accessibilityLabel="Close"
                  onPress={onClose}
                  icon={<Ionicons name="close" size={18} color={Colors.textPrimary} />}
                  style={styles.close}
                />
              </View>
            ) : null}
          </View>
        </GestureDetector>
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  overlay: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', backgroundColor: Colors.blackAlpha75 },
  sheet: {
    paddingHorizontal: 22,
    paddingTop: 12,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.bgSecondary,
  },
  dragArea: { marginHorizontal: -22, paddingHorizontal: 22, paddingTop: 4 },
  handle: {
    width: 36,
    height: 4,
    alignSelf: 'center',
    marginBottom: 12,
    borderRadius: 2,
    backgroundColor: Colors.whiteAlpha15,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginBottom: 12,
  },
  title: { flex: 1, color: Colors.textPrimary, fontFamily: FontFamily.bold, fontSize: FontSize.lg },
  close: {
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.whiteAlpha06,
  },
});
