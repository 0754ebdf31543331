import { Component, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { currentTarget } from '@/core/navigationRef';
import { reportFault } from '@/core/telemetry';
import { Words } from './Words';

interface RowGuardProps {
  item: unknown;
  children: ReactNode;
}

/** A record that can't be drawn leaves the rest of its list alone. Once it comes anew, it gets another chance. */
export class RowGuard extends Component<RowGuardProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    void reportFault(error, currentTarget()?.name ?? 'List');
  }

  componentDidUpdate({ item }: RowGuardProps) {
    if (this.state.hasFailed && item !== this.props.item) this.setState({ hasFailed: false });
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
