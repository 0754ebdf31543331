import { type ReactNode, useState } from 'react';
import { Dimensions, type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';

interface CardFrameProps {
  /** Left out, the card is as wide as there is room. */
  width?: number;
  /** What reaches the card's upper edges, drawn for its width. */
  renderPhotos: (width: number) => ReactNode;
  /** Facts and price. A press on them opens the vehicle. */
  children: ReactNode;
  onPress: () => void;
  /** Buttons below, of which the first opens the vehicle, too. */
  footer?: ReactNode;
  outlineColor?: string;
}

/** For a single photo: on a tablet it grows with the card, or roof and wheels would be cut off. */
export const photoHeight = (width: number): number => Math.max(176, Math.min(width * 0.45, 320));

/** The card of a vehicle: it fades in, and gives way a little under the finger. */
export function CardFrame({ width, renderPhotos, children, onPress, footer, outlineColor }: CardFrameProps) {
  const [availableWidth, setAvailableWidth] = useState(() =>
    Math.max(200, Dimensions.get('window').width - 40),
  );
  const [isPressed, setPressed] = useState(false);
  // In a browser a card has no width while another screen covers it.
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setAvailableWidth(nativeEvent.layout.width || availableWidth);
  return (
    <AnimatedView
      onLayout={width ? undefined : handleLayout}
      style={[styles.card, { width }, fadeIn, isPressed ? pressed : released]}
    >
      {renderPhotos(width ?? availableWidth)}
      <Pressable
        // For screen readers and keyboards the button below is enough.
        role={footer ? undefined : 'button'}
        focusable={!footer}
        // In a browser only this keeps it from being a stop.
        tabIndex={footer ? -1 : 0}
        onPress={onPress}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={styles.body}
      >
        {children}
      </Pressable>
      {footer ? <View style={styles.footer}>{footer}</View> : null}
      <View style={[styles.frame, outlineColor ? { borderColor: outlineColor } : null]} />
    </AnimatedView>
  );
}

// By rule instead of by a shared value: it costs a long list nothing.
const fadeIn = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 220,
} as const;

const pressTransition = {
  transitionProperty: 'transform',
  transitionDuration: 150,
  transitionTimingFunction: 'ease-out',
} as const;
const pressed = { ...pressTransition, transform: [{ scale: 0.97 }] };
const released = { ...pressTransition, transform: [{ scale: 1 }] };

const styles = StyleSheet.create({
  // As high as its neighbours.
  card: { flexGrow: 1, overflow: 'hidden', borderRadius: Radius.card, backgroundColor: Colors.bgCard },
  body: { flexGrow: 1, gap: 10, padding: 16 },
  footer: { gap: 4, paddingHorizontal: 16, paddingBottom: 16 },
  // Above the photo, which would else begin beside it.
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    pointerEvents: 'none',
  },
});
