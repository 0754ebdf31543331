import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect } from 'react';
import { Keyboard, LayoutAnimation, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { Radius } from '@/ui/tokens';
import { useKeyboardHeight } from '@/ui/useKeyboardHeight';
import { ASSISTANT_BUTTON_SIZE, useAssistantButtonBottom } from './AssistantButton';
import { QuilloPicture } from './QuilloPicture';

interface ChatBoxProps {
  visible: boolean;
  onClose: () => void;
  onPrivacyOptions: () => void;
  children: ReactNode;
  /** Content above the box, such as a sheet. iOS shows a second modal only if it is inside the first one. */
  overlay: ReactNode;
}

function animateWithKeyboard() {
  const animate = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
  const events = ['keyboardWillShow', 'keyboardWillHide', 'keyboardDidShow', 'keyboardDidHide'] as const;
  const listeners = events.map((event) => Keyboard.addListener(event, animate));
  return () => {
    for (const listener of listeners) listener.remove();
  };
}

export function ChatBox({ visible, onClose, onPrivacyOptions, children, overlay }: ChatBoxProps) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  const buttonBottom = useAssistantButtonBottom();
  // Listen only while the chat is visible: `LayoutAnimation` would also animate the layout of other screens.
  useEffect(() => (visible ? animateWithKeyboard() : undefined), [visible]);

  // With large text or in a low window, the box uses the full height.
  const isCompact = window.height / window.fontScale < 660;
  const bottomPadding = isCompact ? Math.max(insets.bottom, 12) : buttonBottom + ASSISTANT_BUTTON_SIZE + 12;
  const bottom = keyboardHeight > 0 ? keyboardHeight + 8 : bottomPadding;
  const availableHeight = Math.max(0, window.height - insets.top - bottom - 24);
  const height = isCompact ? availableHeight : Math.min(540, availableHeight);
  const width = Math.min(340, Math.max(0, window.width - 24));
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={onClose} aria-label="Quillo AI">
      {/* Not a button: with a keyboard or screen reader, users close the chat with Escape or the close
          button. */}
      <View
        style={styles.backdrop}
        onStartShouldSetResponder={() => true}
        onResponderRelease={(event) => {
          // After a tap on a touchscreen, a browser would otherwise also click what is behind the backdrop.
          event.preventDefault();
          onClose();
        }}
      />
      <View onAccessibilityEscape={onClose} style={[styles.box, { bottom, width, height }]}>
        <LinearGradient
          colors={[Colors.bgPrimary, Colors.bgElevated]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.header}
        >
          <QuilloPicture size={40} isOnline />
          <View style={styles.titles}>
            <AppText kind="cardTitle" maxFontSizeMultiplier={1.4}>
              Quillo AI
            </AppText>
            <AppText kind="fact" maxFontSizeMultiplier={1.4}>
              Velostra assistant
            </AppText>
          </View>
          <IconButton
            accessibilityLabel="Quillo AI privacy options"
            icon={<Ionicons name="shield-checkmark-outline" size={20} color={Colors.textMuted} />}
            onPress={onPrivacyOptions}
          />
          <IconButton
            accessibilityLabel="Close Quillo AI assistant"
            icon={<Ionicons name="close" size={22} color={Colors.textPrimary} />}
            onPress={onClose}
          />
        </LinearGradient>
        {children}
      </View>
      {overlay}
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.42)' },
  box: {
    position: 'absolute',
    right: 12,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgPrimary,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 8,
    paddingLeft: 12,
    paddingRight: 4,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border,
  },
  titles: { flex: 1, marginLeft: 8 },
});
