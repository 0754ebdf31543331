import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { MovingView } from '@/platform/MovingView';
import { Pressable } from '@/ui/Pressable';
import { useKeyboardHeight } from '@/ui/useKeyboardHeight';
import { useReduceMotionPreference } from '@/ui/useReduceMotionPreference';
import { BUTTON, HALF, MARGIN } from './buttonPlace';
import { GreetingBubble } from './GreetingBubble';
import { QuilloPicture } from './QuilloPicture';
import { useButtonPlace } from './useButtonPlace';
import type { useGreeting } from './useGreeting';

interface AssistantButtonProps {
  /** The screen on show. */
  page: string;
  greeting: ReturnType<typeof useGreeting>;
  /** On some screens the assistant waits without a word. */
  isQuiet: boolean;
  onPress: () => void;
}

/** Opens the assistant from any screen, and makes way for the screen's own controls. */
export function AssistantButton({ page, greeting, isQuiet, onPress }: AssistantButtonProps) {
  const isStill = useReduceMotionPreference();
  const greetingWidth = Math.min(260, useWindowDimensions().width - 2 * MARGIN);
  const place = useButtonPlace(greetingWidth, page);
  const isTyping = useKeyboardHeight() > 0;
  if (!place || isTyping) return null;
  const { bottom, room } = place;
  // A page that has just come may have something to read or press where the last one had room.
  const right = place.page === page ? place.right : Math.min(place.right, HALF - BUTTON);
  return (
    <View style={styles.layer}>
      <MovingView style={[styles.anchor, { bottom, right }, !isStill && gliding]}>
        {greeting.isDue && !isQuiet && right >= 0 ? (
          <GreetingBubble width={greetingWidth} room={room} onDismiss={greeting.dismissGreeting} />
        ) : null}
        <Pressable
          role="button"
          aria-label="Open Quillo AI assistant"
          accessibilityHint="Opens the Velostra car-buying assistant"
          aria-expanded={false}
          onPress={onPress}
        >
          <QuilloPicture size={BUTTON} />
        </Pressable>
      </MovingView>
    </View>
  );
}

const gliding = { transitionProperty: 'all', transitionDuration: 200 } as const;

const styles = StyleSheet.create({
  // Where the button leans out, a browser's page would else become wider.
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
  anchor: { position: 'absolute', width: BUTTON, height: BUTTON, pointerEvents: 'box-none' },
});
