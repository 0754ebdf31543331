import { use, useEffect, useRef } from 'react';
import {
  Pressable as NativePressable,
  Platform,
  type PressableProps,
  type StyleProp,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { FormLockContext } from './formLock';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** For the menu entry of the current page. Only has an effect in browsers. */
  'aria-current'?: 'page';
}

/** Like React Native's `Pressable`, but dims while pressed, and is disabled while its form is being sent. */
export function Pressable({ style, disabled, ...rest }: Props) {
  const ref = useRef<ViewInstance>(null);
  const isLocked = use(FormLockContext);
  const { accessibilityHint } = rest;
  useEffect(() => {
    // React Native for Web ignores `accessibilityHint`.
    if (Platform.OS !== 'web' || !accessibilityHint) return;
    const control = ref.current as Element | null;
    control?.setAttribute('aria-description', accessibilityHint);
    return () => control?.removeAttribute('aria-description');
  }, [accessibilityHint]);
  return (
    <NativePressable
      ref={ref}
      {...rest}
      disabled={disabled || isLocked}
      {...(Platform.OS === 'web' && getWebPressedState(rest))}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

/** In browsers, `aria-selected` isn't valid for buttons. They need `aria-pressed`. */
const getWebPressedState = ({ role, 'aria-selected': isSelected }: Props) =>
  role === 'button' && isSelected !== undefined
    ? { 'aria-selected': undefined, 'aria-pressed': isSelected }
    : null;

const pressedStyle = { opacity: 0.7 };
