/*
 * Draws the speech bubble in which Quillo greets the user, with a small pointer at its lower edge.
 * The parent decides when it is shown and how wide it is. The bubble itself only reports a press
 * on its close button through `onDismiss`.
 */
import { StyleSheet, View } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';
import { QuilloPicture } from './QuilloPicture';

/**
 * Added to 64, the size of the assistant's button, so the bubble starts 80 points above the bottom
 * of its container. The pointer is drawn within this gap.
 */
const POINTER_SIZE = 16;

interface GreetingBubbleProps {
  width: number;
  /**
   * The close button is labelled as permanent, so the parent has to remember the dismissal.
   */
  onDismiss: () => void;
}

export function GreetingBubble({ width, onDismiss }: GreetingBubbleProps) {
  // With reduced motion the style list holds `false` instead of the animation, and the bubble
  // appears at once.
  const prefersReducedMotion = useReduceMotionPreference();
  return (
    <AnimatedView
      role="group"
      aria-label="Quillo greeting. How can I help you today?"
      style={[styles.bubble, { width }, !prefersReducedMotion && enterAnimation]}
    >
      <QuilloPicture size={32} isOnline />
      <View style={styles.texts}>
        <View style={styles.titleRow}>
          <AppText kind="rowTitle">Hi, I'm Quillo!</AppText>
          <Ionicons isFilled name="hand-left-outline" size={16} color={Colors.plateYellow} aria-label="👋" />
        </View>
        <AppText kind="fact">How can I help you today?</AppText>
      </View>
      <IconButton
        accessibilityLabel="Permanently dismiss Quillo greeting"
        icon={<Ionicons name="close" size={16} color={Colors.textMuted} />}
        onPress={onDismiss}
        style={styles.close}
      />
      <View style={styles.pointer} />
    </AnimatedView>
  );
}

/**
 * Only the start is given, so the animation ends at the bubble's normal style: it fades in while
 * rising 10 points.
 */
const enterAnimation = {
  animationName: { from: { opacity: 0, transform: [{ translateY: 10 }] } },
  animationDuration: 200,
} as const;

/**
 * The pointer is a 12-point square turned by 45 degrees. Its right and bottom borders become the
 * two sides of the downward tip. Its centre is 26 + 6 = 32 points from the right, half of the
 * button's 64.
 */
const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    right: 0,
    bottom: 64 + POINTER_SIZE,
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 8,
    paddingLeft: 12,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgElevated,
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.2,
    shadowRadius: 12,
    elevation: 6,
  },
  texts: { flex: 1, gap: 2 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  close: { alignSelf: 'flex-start', minWidth: 32, minHeight: 32 },
  pointer: {
    position: 'absolute',
    right: 26,
    bottom: -7,
    width: 12,
    height: 12,
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgElevated,
    transform: [{ rotate: '45deg' }],
  },
});
