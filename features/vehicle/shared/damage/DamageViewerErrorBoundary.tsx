/*
 * Renders its children until one of them throws during rendering, and a box with an icon and a
 * message from then on. It is a class because React's error boundaries need class lifecycle
 * methods. `hasError` never returns to false, so the children come back only when the boundary
 * itself is mounted again.
 */
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

interface Props {
  /** The minimum height of the error message. */
  height: number;
  /**
   * Without it, the box says that the 3D preview isn't available on the device.
   */
  message?: string;
  children: ReactNode;
}

/** Keeps a render error in its children from breaking the whole page. */
export class DamageViewerErrorBoundary extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false };

  /**
   * React merges the result into the state and renders again. Errors in event handlers don't get
   * here.
   */
  static getDerivedStateFromError = () => ({ hasError: true });

  override render() {
    if (!this.state.hasError) return this.props.children;
    return (
      <View style={[styles.box, { minHeight: this.props.height }]}>
        <Ionicons name="cube-outline" size={32} color={Colors.textMuted} />
        <AppText kind="note" style={styles.text}>
          {this.props.message ?? "3D preview isn't available on this device"}
        </AppText>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 16,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.inline,
    backgroundColor: Colors.whiteAlpha04,
  },
  text: { textAlign: 'center' },
});
