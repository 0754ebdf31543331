import { Component, type ReactNode } from 'react';
import { reportScreenError } from '@/core/telemetry';

interface OverlayErrorBoundaryProps {
  name: string;
  children: ReactNode;
}

/** Hides and reports an overlay that has crashed, so that the screen behind it stays usable. */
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
