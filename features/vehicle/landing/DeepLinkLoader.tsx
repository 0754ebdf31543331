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
  find: () => Promise<RouteTarget>;
  opening: string;
  title: string;
  /** Said when the marketplace knows of nothing by that name. */
  missing: string;
  /** Said of a failure that brings no words of its own. */
  failure: string;
  back: string;
}

const LAYERS_LEAVE_MS = 2000;

/** Stands for a moment while a link is followed. The way back then leads to the tabs, not here. */
export function DeepLinkLoader({ id, find, opening, title, missing, failure, back }: DeepLinkLoaderProps) {
  const navigation = useNavigation();
  const {
    data: target,
    error,
    refresh,
    busy,
  } = useLoad(() => find().catch(rethrowUnlessNotFound), {
    key: id,
    failure,
  });

  // A page that isn't saved yet won't go, and this one would stand over it for good.
  const staysOpen = Object.keys(usePreventRemoveContext().preventedRoutes).length > 0;

  // Layers of the pages beneath leave first: an iPhone would keep one, empty, over the app.
  const { visible: hasTurn } = useModalQueue(Boolean(target));

  const wayTo = useEffectEvent((found: RouteTarget) =>
    staysOpen
      ? StackActions.replace(found.name, found.params)
      : CommonActions.reset({ index: 1, routes: [{ name: 'Tabs' }, found] }),
  );
  useEffect(() => {
    if (!target) return;
    const way = wayTo(target);
    const goOn = () => navigation.dispatch(way);
    if (hasTurn) return goOn();
    // A layer that doesn't leave by itself, such as open photos, goes with its page.
    const timer = setTimeout(goOn, LAYERS_LEAVE_MS);
    return () => clearTimeout(timer);
  }, [navigation, target, hasTurn]);

  return (
    <View style={styles.page}>
      {error === null && target !== null ? (
        <View role="status" aria-live="polite" style={styles.opening}>
          <ActivityIndicator size="large" color={Colors.accent} />
          <AppText>{opening}</AppText>
        </View>
      ) : (
        <Card padded role="alert" style={styles.failure}>
          <Ionicons name="alert-circle-outline" size={40} color={Colors.accent} />
          <AppText kind="section" style={styles.words}>
            {title}
          </AppText>
          <AppText style={styles.words}>{error ?? missing}</AppText>
          {error === null ? null : (
            <Button fullWidth variant="outline" label="Try again" loading={busy} onPress={refresh} />
          )}
          <Button
            fullWidth
            label={back}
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
  words: { textAlign: 'center' },
});
