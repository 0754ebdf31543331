import { StyleSheet, type SwitchProps, Switch as SystemSwitch } from 'react-native';
import { Colors } from './colors';

/** The system's switch, in the app's colours. */
export const Switch = (props: SwitchProps) => (
  <SystemSwitch
    thumbColor={Colors.onAccent}
    trackColor={{ true: Colors.accent, false: Colors.textDisabled }}
    // With colours of its own, a switch doesn't look disabled by itself.
    style={props.disabled && styles.disabled}
    {...props}
  />
);

const styles = StyleSheet.create({ disabled: { opacity: 0.45 } });
