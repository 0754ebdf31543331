/*
 * Shows the chat, or an error panel with a close button once something below it throws while
 * rendering. A single flag picks between the two, and the button clears it.
 */
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';

interface ChatErrorBoundaryProps {
  /** Called when the user presses "Close" after an error. */
  onReset: () => void;
  children: ReactNode;
}

/** Catches rendering errors in the chat. Otherwise, `OverlayErrorBoundary` would hide the whole assistant. */
export class ChatErrorBoundary extends Component<ChatErrorBoundaryProps, { hasError: boolean }> {
  state = { hasError: false };

  /**
   * React merges the returned object into the state and renders again, this time with the error
   * panel.
   */
  static getDerivedStateFromError = () => ({ hasError: true });

  /**
   * An arrow field keeps `this` bound when the button calls it. Both updates from one press are
   * batched, so the children render again only after `onReset` has run.
   */
  reset = () => {
    this.setState({ hasError: false });
    this.props.onReset();
  };

  render() {
    if (!this.state.hasError) return this.props.children;
    return (
      <View style={styles.error}>
        <Ionicons name="alert-circle" size={28} color={Colors.error} />
        <AppText>Something went wrong with chat.</AppText>
        <Button variant="outline" label="Close" accessibilityLabel="Close Quillo AI" onPress={this.reset} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  error: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 16 },
});
