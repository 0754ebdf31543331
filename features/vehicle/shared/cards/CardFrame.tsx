import { type ReactNode, useState } from 'react';
import { Dimensions, type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';

interface CardFrameProps {
  /** By default, the card fills the available width. */
  width?: number;
  /** Renders the top of the card with the given width. */
  renderPhotos: (width: number) => ReactNode;
  /** The part below the photos. A press on it calls `onPress`. */
  children: ReactNode;
  onPress: () => void;
  /** Buttons. One of them must open the vehicle, for keyboards and screen readers. */
  footer?: ReactNode;
  outlineColor?: string;
}

/** On wide cards, the photo is higher, so that less of the vehicle is cut off. */
export const photoHeight = (width: number): number => Math.max(176, Math.min(width * 0.45, 320));

export function CardFrame({ width, renderPhotos, children, onPress, footer, outlineColor }: CardFrameProps) {
  const [availableWidth, setAvailableWidth] = useState(() =>
    Math.max(200, Dimensions.get('window').width - 40),
  );
  const [isPressed, setPressed] = useState(false);
  // In browsers, the width is 0 while another screen covers the card.
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setAvailableWidth(nativeEvent.layout.width || availableWidth);
  return (
    <AnimatedView
      onLayout={width ? undefined : handleLayout}
      style={[styles.card, { width }, fadeIn, isPressed ? pressed : released]}
    >
      {renderPhotos(width ?? availableWidth)}
      <Pressable
        // A footer has its own button for keyboards and screen readers.
        role={footer ? undefined : 'button'}
        focusable={!footer}
        // In browsers, `focusable` alone doesn't remove the element from the tab order.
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

// CSS animations don't need a shared value for each card.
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
  // Gives all cards in a row the same height.
  card: { flexGrow: 1, overflow: 'hidden', borderRadius: Radius.card, backgroundColor: Colors.bgCard },
  body: { flexGrow: 1, gap: 10, padding: 16 },
  footer: { gap: 4, paddingHorizontal: 16, paddingBottom: 16 },
  // Lies over the photo. A border of the card itself would move the photo inwards.
  frame: {
    ...StyleSheet.absoluteFill,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    pointerEvents: 'none',
  },
});
