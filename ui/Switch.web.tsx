import { Switch as BrowserSwitch, StyleSheet } from 'react-native';
import { Colors } from './colors';
import type * as phone from './Switch';

// React Native's types don't include this prop of React Native for Web.
const thumb = { activeThumbColor: Colors.onAccent } as object;

/** Larger than the default of React Native for Web, which is too small for a finger. */
export const Switch: typeof phone.Switch = (props) => (
  <BrowserSwitch
    {...thumb}
    thumbColor={Colors.onAccent}
    trackColor={{ true: Colors.accent, false: Colors.textDisabled }}
    style={[styles.size, props.disabled && styles.disabled]}
    {...props}
  />
);

const styles = StyleSheet.create({ size: { height: 28 }, disabled: { opacity: 0.45 } });
