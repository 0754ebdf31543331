import { type ComponentType, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { isOnline } from '@/core/requests/networkMonitor';
import { reloadApp } from '@/platform/reloadApp';
import { EmptyState } from '@/ui/EmptyState';
import { Skeleton } from '@/ui/Skeleton';
import { Radius } from '@/ui/tokens';
import { getLoadedScreen, loadScreen, type ScreenComponent, type ScreenName } from './areas';
import { Page } from './layouts/Page';

interface ScreenLoaderProps {
  name: ScreenName;
  Layout: ComponentType<{ children: ReactNode }>;
  onLoad: () => void;
}

/** Shown while a screen's file is loading, or if it couldn't be loaded. */
function ScreenLoader({ name, Layout, onLoad }: ScreenLoaderProps) {
  const [hasTriedAgain, setTriedAgain] = useState(false);
  const load = useLoad(
    async () => {
      await loadScreen(name);
      onLoad();
      return name;
    },
    { on: 'mount' },
  );

  function tryAgain() {
    // A new release may have removed this build's files from the server. Reload the app to get the new release.
    if (hasTriedAgain && isOnline()) return void reloadApp('A file of the app is missing');
    setTriedAgain(true);
    void load.refresh();
  }

  return (
    <Layout>
      {load.error ? (
        <EmptyState
          icon="cloud-offline-outline"
          title="This page didn’t load"
          subtitle="Please check your connection, then try again."
          ctaLabel="Try again"
          onCtaPress={tryAgain}
        />
      ) : (
        <View aria-label="Loading" style={styles.skeleton}>
          <Skeleton w="60%" h={26} r={8} />
          {[0, 1, 2, 3].map((index) => (
            <Skeleton key={index} w="100%" h={88} r={Radius.card} />
          ))}
        </View>
      )}
    </Layout>
  );
}

interface LazyScreenProps {
  name: ScreenName;
  Layout: ComponentType<{ children: ReactNode }>;
  props: object;
}

function LazyScreen({ name, Layout, props }: LazyScreenProps) {
  const [Screen, setScreen] = useState(() => getLoadedScreen(name));
  const showScreen = () => setScreen(() => getLoadedScreen(name));
  return Screen ? <Screen {...props} /> : <ScreenLoader name={name} Layout={Layout} onLoad={showScreen} />;
}

const lazyScreens = new Map<ScreenName, ScreenComponent>();

/**
 * Returns a component that loads the screen when it first renders. Caches it, because a new component at each render
 * would remount the screen. So only the first call for a screen determines its `Layout`.
 */
export function lazyScreen<Props extends object>(name: ScreenName, Layout = Page): ComponentType<Props> {
  const screen: ScreenComponent =
    lazyScreens.get(name) ?? ((props: object) => <LazyScreen name={name} Layout={Layout} props={props} />);
  screen.displayName = name;
  lazyScreens.set(name, screen);
  return screen as ComponentType<Props>;
}

const styles = StyleSheet.create({ skeleton: { gap: 16, padding: 20 } });
