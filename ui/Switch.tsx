import { type SwitchProps, Switch as SystemSwitch } from 'react-native';
import { Colors } from './colors';

/** The system's switch, in the app's colours. */
export const Switch = (props: SwitchProps) => (
  <SystemSwitch
    thumbColor={Colors.onAccent}
    trackColor={{ true: Colors.accent, false: Colors.textDisabled }}
    {...props}
  />
);
