import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

interface Props {
  /** Of what stands in for the viewer. */
  height: number;
  /** Said in its place. */
  message?: string;
  children: ReactNode;
}

/** Keeps a fault in the 3D viewer from taking its page down. */
export class DamageViewerErrorBoundary extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false };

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
