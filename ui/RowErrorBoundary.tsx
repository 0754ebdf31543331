/*
 * Wraps one row of a list and catches errors thrown while its children render. An error sets
 * `hasFailed`, which swaps the children for a note, and is then reported with the current screen's
 * name. A later update with another `item` clears the flag, so the children render again.
 */
import { Component, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { getCurrentTarget } from '@/core/navigationRef';
import { reportScreenError } from '@/core/telemetry';
import { AppText } from './AppText';

interface RowErrorBoundaryProps {
  item: unknown;
  children: ReactNode;
}

/** If a record fails to render, shows a note instead and keeps the other rows. Tries again when `item` changes. */
export class RowErrorBoundary extends Component<RowErrorBoundaryProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  /**
   * Falls back to 'List' when there is no current target. The report isn't awaited.
   */
  componentDidCatch(error: unknown) {
    void reportScreenError(error, getCurrentTarget()?.name ?? 'List');
  }

  /**
   * The parameter holds the previous props. Items are compared by identity, so a fresh copy with
   * equal contents also triggers a retry. Checking `hasFailed` first keeps healthy rows from
   * setting state.
   */
  componentDidUpdate({ item }: RowErrorBoundaryProps) {
    if (this.state.hasFailed && item !== this.props.item) this.setState({ hasFailed: false });
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <AppText kind="note" style={styles.note}>
        This item can’t be shown.
      </AppText>
    );
  }
}

const styles = StyleSheet.create({ note: { paddingVertical: 16 } });
