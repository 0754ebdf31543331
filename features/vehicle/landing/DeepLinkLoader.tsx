import {
  CommonActions,
  StackActions,
  useNavigation,
  usePreventRemoveContext,
} from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import type { RouteTarget } from '@/core/navigationRef';
import { rethrowUnlessNotFound } from '@/core/requests/apiClient';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { useModalQueue } from '@/ui/modalQueue';

interface DeepLinkLoaderProps {
  /** What the link names. */
  id: string;
  /** Finds the screen that shows it. */
  findTarget: () => Promise<RouteTarget>;
  loadingText: string;
  title: string;
  /** Said when the marketplace knows of nothing by that name. */
  notFoundMessage: string;
  /** Said of a failure that brings no words of its own. */
  failure: string;
  backLabel: string;
}

const MODAL_CLOSE_TIMEOUT_MS = 2000;

/** Stands for a moment while a link is followed. The way back then leads to the tabs, not here. */
export function DeepLinkLoader({
  id,
  findTarget,
  loadingText,
  title,
  notFoundMessage,
  failure,
  backLabel,
}: DeepLinkLoaderProps) {
  const navigation = useNavigation();
  const {
    data: target,
    error,
    refresh,
    busy,
  } = useLoad(() => findTarget().catch(rethrowUnlessNotFound), {
    key: id,
    fallbackMessage: failure,
  });

  // A page that isn't saved yet won't go, and this one would stand over it for good.
  const isRemovalPrevented = Object.keys(usePreventRemoveContext().preventedRoutes).length > 0;

  // Layers of the pages beneath leave first: an iPhone would keep one, empty, over the app.
  const { visible: areModalsClosed } = useModalQueue(Boolean(target));

  const createAction = useEffectEvent((target: RouteTarget) =>
    isRemovalPrevented
      ? StackActions.replace(target.name, target.params)
      : CommonActions.reset({ index: 1, routes: [{ name: 'Tabs' }, target] }),
  );
  useEffect(() => {
    if (!target) return;
    const action = createAction(target);
    const openTarget = () => navigation.dispatch(action);
    if (areModalsClosed) return openTarget();
    // A layer that doesn't leave by itself, such as open photos, goes with its page.
    const timer = setTimeout(openTarget, MODAL_CLOSE_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [navigation, target, areModalsClosed]);

  return (
    <View style={styles.page}>
      {error === null && target !== null ? (
        <View role="status" aria-live="polite" style={styles.opening}>
          <ActivityIndicator size="large" color={Colors.accent} />
          <AppText>{loadingText}</AppText>
        </View>
      ) : (
        <Card padded role="alert" style={styles.failure}>
          <Ionicons name="alert-circle-outline" size={40} color={Colors.accent} />
          <AppText kind="section" style={styles.text}>
            {title}
          </AppText>
          <AppText style={styles.text}>{error ?? notFoundMessage}</AppText>
          {error === null ? null : (
            <Button fullWidth variant="outline" label="Try again" loading={busy} onPress={refresh} />
          )}
          <Button
            fullWidth
            label={backLabel}
            onPress={() => navigation.dispatch(CommonActions.reset({ routes: [{ name: 'Tabs' }] }))}
          />
        </Card>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 20,
    backgroundColor: Colors.bgPrimary,
  },
  opening: { alignItems: 'center', gap: 16 },
  failure: { width: '100%', maxWidth: 420, alignItems: 'center', gap: 12 },
  text: { textAlign: 'center' },
});
