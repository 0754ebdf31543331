import { type ReactNode, useEffect, useRef } from 'react';
import { ActivityIndicator, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import type { UseLoadResult } from '@/core/loading/useLoad';
import type { PageActions } from '@/core/loading/usePageActions';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { ActionResult } from '@/ui/ActionResult';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { PageHeading } from '@/ui/PageHeading';
import { JobTitle } from './JobTitle';
import { useClearStaleResult } from './useClearStaleResult';

interface JobPageProps {
  title: string;
  subtitle?: string;
  refreshLabel: string;
  load: Omit<UseLoadResult<ServiceJob>, 'updateOptimistically'>;
  actions: PageActions;
  children: (job: ServiceJob) => ReactNode;
}

/** The layout of a job's page, with the result of `actions` at the top. */
export function JobPage({ title, subtitle, refreshLabel, load, actions, children }: JobPageProps) {
  const page = useRef<ScrollViewInstance>(null);
  const { notice, error } = actions;
  useClearStaleResult(actions, load.data);
  // If there is no job to show, the latest action's error may explain why.
  const errorText = load.error && !load.data ? (error ?? load.error) : load.error;

  function refresh() {
    actions.setError(null);
    return load.refresh();
  }

  // Scroll up to the action's result, as the action may have been started further down.
  useEffect(() => {
    if (notice || error) page.current?.scrollTo({ y: 0, animated: true });
  }, [notice, error]);

  return (
    <ScrollPage
      ref={page}
      hasOwnHeading
      margin={16}
      load={{ ...load, error: errorText, refresh }}
      header={
        <PageHeading
          title={title}
          subtitle={load.data || !load.error ? subtitle : 'Job unavailable'}
          controls={
            <IconButton
              accessibilityLabel={refreshLabel}
              disabled={load.busy || actions.busy}
              icon={
                load.refreshing ? (
                  <ActivityIndicator size="small" color={Colors.textMuted} />
                ) : (
                  <Ionicons name="refresh" size={20} color={Colors.textMuted} />
                )
              }
              onPress={refresh}
              style={styles.refresh}
            />
          }
        />
      }
    >
      {(job) => (
        <View style={styles.sections}>
          <ActionResult notice={notice} error={error} />
          <JobTitle job={job} />
          {children(job)}
        </View>
      )}
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  sections: { gap: 16 },
  // Aligns the icon, not its touch area, with the edge of the content.
  refresh: { marginRight: -12 },
});
