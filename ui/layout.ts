import { StyleSheet } from 'react-native';

export const Layout = StyleSheet.create({
  /** Keeps a horizontal `ScrollView` from growing or shrinking in a column. */
  hScroll: { flexGrow: 0, flexShrink: 0 },
});
