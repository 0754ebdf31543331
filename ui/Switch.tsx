import { StyleSheet, type SwitchProps, Switch as SystemSwitch } from 'react-native';
import { Colors } from './colors';

export const Switch = (props: SwitchProps) => (
  <SystemSwitch
    thumbColor={Colors.onAccent}
    trackColor={{ true: Colors.accent, false: Colors.textDisabled }}
    // On Android, custom colours replace those that show the disabled state.
    style={props.disabled && styles.disabled}
    {...props}
  />
);

const styles = StyleSheet.create({ disabled: { opacity: 0.45 } });
