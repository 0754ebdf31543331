import { Component, type ReactNode } from 'react';
import { reportScreenError } from '@/core/telemetry';

interface OverlayErrorBoundaryProps {
  name: string;
  children: ReactNode;
}

/** Lets an overlay that fails vanish, is reported, and leaves the screen beneath as it is. */
export class OverlayErrorBoundary extends Component<OverlayErrorBoundaryProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    void reportScreenError(error, this.props.name);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}
