/*
 * Draws a toast and runs its life: slide in, wait, slide out, then `onHide`, which should make the
 * parent unmount it. `isLeaving` selects both the animation and the timeout that runs. A new
 * message can reach a toast that is still mounted, so the effects decide whether the current timer
 * continues or starts again. The Close button skips the exit and calls `onHide` directly.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { AnimatedView } from '@/platform/AnimatedView';
import { announce } from '@/platform/announce';
import { Colors, type ColorToken } from './colors';
import { IconButton } from './IconButton';
import { IconTile } from './IconTile';
import { type IconName, Ionicons } from './icons';
import { useSpaceBesidePage } from './pageColumn';
import { Elevation, FontFamily, FontSize, Radius } from './tokens';

export type ToastType = 'success' | 'error' | 'info' | 'saved';

export interface ToastProps {
  visible: boolean;
  message: string;
  type?: ToastType;
  /** Called when the toast should hide. Should set `visible` to false. */
  onHide: () => void;
  /**
   * Milliseconds until the exit begins. The exit's 300 ms come on top.
   */
  duration?: number;
}

const variants: Record<ToastType, [icon: IconName, color: ColorToken]> = {
  success: ['checkmark-circle', 'success'],
  error: ['alert-circle', 'error'],
  info: ['information-circle', 'accent'],
  saved: ['bookmark', 'accent'],
};

/**
 * Shared by the exit animation and the delay before `onHide`. If they differed, the toast would be
 * removed mid-slide or linger after it.
 */
const EXIT_MS = 300;

export function ToastContent({
  message,
  type = 'info',
  onHide,
  duration = 2400,
}: Omit<ToastProps, 'visible'>) {
  const [isLeaving, setLeaving] = useState(false);
  const margin = 20 + useSpaceBesidePage();

  // An effect event reads the latest `duration` and `onHide` without making them dependencies.
  // `useToast` creates a new `hide` on each render, which would otherwise restart the timer every
  // time.
  const startTimer = useEffectEvent(() =>
    isLeaving ? setTimeout(onHide, EXIT_MS) : setTimeout(() => setLeaving(true), duration),
  );
  // Restart the timer when an error message appears or is replaced.
  useEffect(() => {
    const timer = startTimer();
    return () => clearTimeout(timer);
  }, [isLeaving, type === 'error' && message]);

  // Also runs on mount, which announces the first message. During an exit, the state change reruns
  // the timer effect: its cleanup cancels the pending `onHide`, and the full duration starts.
  useEffect(() => {
    // If the message changes during the exit animation, show the toast again.
    setLeaving(false);
    announce(message);
  }, [message]);

  const [icon, token] = variants[type];
  // The tile's tint appends `20` as a hexadecimal alpha, 32/255 or about 13%, so the token must be
  // a six-digit hex colour.
  const color = Colors[token];
  return (
    <AnimatedView
      role="alert"
      style={[styles.toast, { left: margin, right: margin }, isLeaving ? exitAnimation : enterAnimation]}
    >
      <IconTile icon={icon} size={36} color={color} tint={`${color}20`} />
      <Text style={styles.message}>{message}</Text>
      <IconButton
        accessibilityLabel="Close"
        onPress={onHide}
        icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
        style={styles.close}
      />
    </AnimatedView>
  );
}

const aboveScreen = { opacity: 0, transform: [{ translateY: -100 }] };
const inPlace = { opacity: 1, transform: [{ translateY: 0 }] };
/**
 * Overshoots by 6 points at 60%, which is 240 ms, then settles back to 0.
 */
const enterAnimation = {
  animationName: { from: aboveScreen, '60%': { opacity: 1, transform: [{ translateY: 6 }] }, to: inPlace },
  animationDuration: 400,
  animationTimingFunction: 'ease-out',
} as const;
/**
 * `forwards` holds the last frame, so the toast doesn't flash back into place before it is
 * unmounted.
 */
const exitAnimation = {
  animationName: { from: inPlace, to: aboveScreen },
  animationDuration: EXIT_MS,
  animationFillMode: 'forwards',
} as const;

const styles = StyleSheet.create({
  toast: {
    ...Elevation.card,
    position: 'absolute',
    top: 56,
    zIndex: 1000,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingLeft: 12,
    paddingRight: 4,
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.glassBorder,
    backgroundColor: Colors.bgElevated,
  },
  message: {
    flex: 1,
    color: Colors.textPrimary,
    fontFamily: FontFamily.medium,
    fontSize: FontSize.sm,
    lineHeight: FontSize.sm * 1.4,
  },
  close: { width: 44 },
});
