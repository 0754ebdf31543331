import { type PressableProps, Pressable as Presser, type StyleProp, type ViewStyle } from 'react-native';

interface Props extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** Whatever can be pressed: it dims under the finger. */
export const Pressable = ({ style, ...rest }: Props) => (
  <Presser {...rest} style={({ pressed }) => [style, pressed && dimmed]} />
);

const dimmed = { opacity: 0.7 };
