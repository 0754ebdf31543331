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
  /** Leads to the page on show, which only browsers can say. */
  'aria-current'?: 'page';
}

/** Whatever can be pressed: it dims under the finger. */
export function Pressable({ style, disabled, ...rest }: Props) {
  const ref = useRef<ViewInstance>(null);
  const isLocked = use(FormLockContext);
  const { accessibilityHint } = rest;
  useEffect(() => {
    // React Native for Web drops the hint, which tells equal buttons of a list apart.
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

/** To a phone, whatever is chosen is "selected". To a browser only tabs and options are, and a button is "pressed". */
const getWebPressedState = ({ role, 'aria-selected': isSelected }: Props) =>
  role === 'button' && isSelected !== undefined
    ? { 'aria-selected': undefined, 'aria-pressed': isSelected }
    : null;

const pressedStyle = { opacity: 0.7 };
