/*
 * Turns the id or slug of a link into a route and opens it in place of this screen. `useLoad` runs
 * `findTarget`, then the effect waits for open modals and dispatches a single navigation action.
 * Until then a spinner shows. If there is no target, a card explains why and leads back to the
 * tabs.
 */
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
  /** The id or slug of the target. */
  id: string;
  /**
   * Should reject if the target can't be loaded. A 404 then counts as not found, and other errors
   * can be retried.
   */
  findTarget: () => Promise<RouteTarget>;
  loadingText: string;
  title: string;
  /** Shown if the server returns 404. */
  notFoundMessage: string;
  fallbackMessage: string;
  backLabel: string;
}

/**
 * The longest wait for open modals once the target is known.
 */
const MODAL_CLOSE_TIMEOUT_MS = 2000;

export function DeepLinkLoader({
  id,
  findTarget,
  loadingText,
  title,
  notFoundMessage,
  fallbackMessage,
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
    fallbackMessage,
  });

  // A `reset` removes all open screens. `usePreventRemove` may block that, for example while a screen has unsaved
  // input, and this spinner would stay open.
  const isRemovalPrevented = Object.keys(usePreventRemoveContext().preventedRoutes).length > 0;

  // Wait until modals on other screens have closed. Otherwise, iOS may leave an empty modal over the app.
  const { visible: areModalsClosed } = useModalQueue(Boolean(target));

  // Normally the stack becomes `Tabs` with the target above it, and `index: 1` selects the target,
  // so going back leads to the tabs. If a screen prevents its removal, only this screen is
  // replaced and the others stay. As an effect event, this reads the current `isRemovalPrevented`
  // without making the effect run again when it changes.
  const createAction = useEffectEvent((target: RouteTarget) =>
    isRemovalPrevented
      ? StackActions.replace(target.name, target.params)
      : CommonActions.reset({ index: 1, routes: [{ name: 'Tabs' }, target] }),
  );
  // Runs when the target arrives and again when the modals have closed. If a modal closes after
  // 500 ms, the cleanup stops the timer and the target opens at once. If it is still open after
  // 2000 ms, the timer opens the target.
  useEffect(() => {
    if (!target) return;
    const action = createAction(target);
    const openTarget = () => navigation.dispatch(action);
    if (areModalsClosed) return openTarget();
    // Open the target after a timeout, even if a modal is still open.
    const timer = setTimeout(openTarget, MODAL_CLOSE_TIMEOUT_MS);
    // Without this, the timer could navigate a second time after the target has opened.
    return () => clearTimeout(timer);
  }, [navigation, target, areModalsClosed]);

  // Only `null` means not found, so a target that is still undefined shows the spinner, as does
  // one that waits for modals. "Try again" appears only for an error, not for a missing target.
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
