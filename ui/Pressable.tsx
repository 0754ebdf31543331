import {
  Platform,
  type PressableProps,
  Pressable as Presser,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useControlArea } from './controlAreas';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** Leads to the page on show, which only browsers can say. */
  'aria-current'?: 'page';
}

/** Whatever can be pressed: it dims under the finger. */
export const Pressable = ({ style, ...rest }: Props) => (
  <Presser
    ref={useControlArea()}
    {...rest}
    {...(Platform.OS === 'web' && pressedState(rest))}
    style={({ pressed }) => [style, pressed && dimmed]}
  />
);

/** To a phone, whatever is chosen is "selected". To a browser only tabs and options are, and a button is "pressed". */
const pressedState = ({ role, 'aria-selected': isSelected }: Props) =>
  role === 'button' && isSelected !== undefined
    ? { 'aria-selected': undefined, 'aria-pressed': isSelected }
    : null;

const dimmed = { opacity: 0.7 };
