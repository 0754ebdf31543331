import { Component, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { currentTarget } from '@/core/navigationRef';
import { reportFault } from '@/core/telemetry';
import { Words } from './Words';

interface RowGuardProps {
  item: unknown;
  children: ReactNode;
}

interface RowGuardState {
  item: unknown;
  hasFailed: boolean;
}

/** A record that can't be drawn leaves the rest of its list alone. Once it comes anew, it gets another chance. */
export class RowGuard extends Component<RowGuardProps, RowGuardState> {
  state = { item: this.props.item, hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  static getDerivedStateFromProps = ({ item }: RowGuardProps, state: RowGuardState) =>
    item === state.item ? null : { item, hasFailed: false };

  componentDidCatch(error: unknown) {
    void reportFault(error, currentTarget()?.name ?? 'List');
  }

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <Words kind="note" style={styles.note}>
        This entry can’t be shown.
      </Words>
    );
  }
}

const styles = StyleSheet.create({ note: { paddingVertical: 16 } });
