import { Switch as BrowserSwitch, StyleSheet } from 'react-native';
import { Colors } from './colors';
import type * as phone from './Switch';

// Only a browser's switch knows this colour.
const thumb = { activeThumbColor: Colors.onAccent } as object;

/** As large as on phones; by itself it would be too small for a finger. */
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
