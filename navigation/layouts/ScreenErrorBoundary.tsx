import { Component, type ReactNode } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { reportScreenError } from '@/core/telemetry';
import { Button } from '@/ui/Button';
import { EmptyState } from '@/ui/EmptyState';
import { BackBarPage } from './BackBarPage';
import { Page } from './Page';

interface ScreenErrorBoundaryProps {
  route: { name: string; params?: object };
  /** Uses `BackBarPage`, because the links in `WebsiteTopBar` don't always work outside the main stack. */
  isOutsideMainStack?: boolean;
  children: ReactNode;
}

/**
 * Surrounds each screen of all navigators. If the screen fails to render, reports the error and lets the user try again.
 */
export class ScreenErrorBoundary extends Component<ScreenErrorBoundaryProps, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown) {
    void reportScreenError(error, this.props.route.name);
  }

  componentDidUpdate({ route }: ScreenErrorBoundaryProps) {
    // Try again when the screen gets new params, for example for another record.
    if (this.state.hasFailed && route.params !== this.props.route.params) this.retry();
  }

  retry = () => this.setState({ hasFailed: false });

  render() {
    if (!this.state.hasFailed) return this.props.children;
    const message = (
      <EmptyState
        icon="warning-outline"
        title="This page can’t be shown"
        subtitle="Something went wrong. Please try again, or go to another page."
        ctaLabel="Try again"
        onCtaPress={this.retry}
      />
    );
    return this.props.isOutsideMainStack ? (
      <BackBarPage>
        {message}
        <SignOut />
      </BackBarPage>
    ) : (
      <Page>{message}</Page>
    );
  }
}

function SignOut() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  return isAuthenticated ? (
    <Button label="Sign out" variant="ghost" onPress={() => useAuthStore.getState().logout()} />
  ) : null;
}
