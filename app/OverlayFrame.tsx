import { Component, type ReactNode } from 'react';
import { reportFault } from '@/core/telemetry';

interface OverlayFrameProps {
  name: string;
  children: ReactNode;
}

/** Lets an overlay that fails vanish, is reported, and leaves the screen beneath as it is. */
export class OverlayFrame extends Component<OverlayFrameProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    void reportFault(error, this.props.name);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
