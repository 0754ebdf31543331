import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getBottomTabBarHeight } from '@/navigation/tabs/tabBarMetrics';
import { Pressable } from '@/ui/Pressable';
import { useKeyboardHeight } from '@/ui/useKeyboardHeight';
import { GreetingBubble } from './GreetingBubble';
import { QuilloPicture } from './QuilloPicture';
import type { useGreeting } from './useGreeting';

export const ASSISTANT_BUTTON_SIZE = 64;
const MARGIN = 16;

/** Leaves space for the tab bar even on screens without one, so that the button has the same place everywhere. */
export function useAssistantButtonBottom(): number {
  const { fontScale } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return Math.max(bottom, MARGIN) + Math.max(96, getBottomTabBarHeight(fontScale) + 8);
}

interface AssistantButtonProps {
  greeting: ReturnType<typeof useGreeting>;
  hidesGreeting: boolean;
  onPress: () => void;
}

/**
 * Floats above the screen. On Android and iOS, it is hidden while the on-screen keyboard is open.
 * `usePageBottomPadding` leaves space for the button at the end of a page.
 */
export function AssistantButton({ greeting, hidesGreeting, onPress }: AssistantButtonProps) {
  const bottom = useAssistantButtonBottom();
  const greetingWidth = Math.min(260, useWindowDimensions().width - 2 * MARGIN);
  const isTyping = useKeyboardHeight() > 0;
  if (isTyping) return null;
  return (
    <View style={[styles.anchor, { bottom }]}>
      {greeting.isVisible && !hidesGreeting ? (
        <GreetingBubble width={greetingWidth} onDismiss={greeting.dismissGreeting} />
      ) : null}
      <Pressable
        role="button"
        aria-label="Open Quillo AI assistant"
        accessibilityHint="Opens the Velostra car-buying assistant"
        aria-expanded={false}
        onPress={onPress}
      >
        <QuilloPicture size={ASSISTANT_BUTTON_SIZE} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  anchor: {
    position: 'absolute',
    right: MARGIN,
    width: ASSISTANT_BUTTON_SIZE,
    height: ASSISTANT_BUTTON_SIZE,
    pointerEvents: 'box-none',
  },
});
