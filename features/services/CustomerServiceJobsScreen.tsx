/*
 * Lists the service requests that the user has made, with a filter, links to related screens and
 * buttons for new requests. Requests arrive in pages and are filtered on the device, so the filter
 * covers only what has been loaded so far. The service settings load separately and decide only
 * whether the request buttons can be shown. Choosing a row opens the job's detail screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { joinFacts } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { usePages } from '@/core/loading/usePages';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { getMyServiceJobsPage, getServiceSettings } from '@/data/services/servicesApi';
import {
  formatJobPlace,
  formatJobVehicles,
  formatRequestedDay,
  jobStatusBadge,
  jobTypeLabel,
} from '@/features/services/jobs/jobTexts';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import { ListRow } from '@/ui/ListRow';
import { StatusNote } from '@/ui/StatusNote';
import { TextLink } from '@/ui/TextLink';
import { RequestButtons } from './customer/RequestButtons';
import {
  formatMatchCount,
  REQUEST_FILTERS,
  type RequestFilter,
  requestMatches,
  requestNextStep,
  trailingText,
} from './customer/requestRules';
import { JobIcon } from './jobs/JobIcon';

export function CustomerServiceJobsScreen() {
  const navigation = useNavigation();
  // Both loads are keyed by the user's id, so the requests of one account aren't kept for the next
  // one.
  const key = useAuthStore(selectCurrentUserId) ?? '';
  // Pages follow the server's cursor; the page number is ignored. A cursor marks a place in the
  // list, so new requests at the top don't shift the later pages.
  const list = usePages((_, cursor) => getMyServiceJobsPage(cursor), {
    key,
    fallbackMessage: 'Could not load your service requests.',
  });
  // A failure here is not a failure of the page: the list still shows, and a note takes the place
  // of the request buttons. The same note has a second wording for the time before an answer
  // arrives.
  const settings = useLoad(getServiceSettings, { key });
  const [filter, setFilter] = useState<RequestFilter>('all');
  // Reloads the list on a notification event, since a notification may mean that a job has
  // changed.
  useNotificationEvent(list.reload);

  // Filters the loaded items without a new request. Changing the filter is instant but can miss
  // matches on older pages.
  const shown = list.items.filter((job) => requestMatches(job, filter));
  // Tells an empty account from a filter without matches. With 20 loaded requests of which none
  // match, `shown` is empty but `hasAny` is true, so the page says that nothing matches in the
  // loaded history instead of "No jobs yet".
  const hasAny = list.items.length > 0;

  // "Load older requests" depends on `hasMore` and not on the rows shown. It stays available when
  // the filter hides every loaded row, where there is no list to scroll for the next page.
  return (
    <ListPage
      eyebrow="Brevanta"
      title="My Service Requests"
      subtitle="Review quotes, pay for accepted services and track the work you requested. This is separate from providing services."
      load={list}
      items={shown}
      keyExtractor={({ id }) => id}
      onEndReachedThreshold={0.35}
      renderRow={(job) => (
        <RequestRow
          job={job}
          onPress={() => navigation.navigate('CustomerServiceJobDetail', { jobId: job.id })}
        />
      )}
      header={
        <>
          {settings.data ? (
            <RequestButtons availability={settings.data.availability} />
          ) : (
            <AppText kind="note">
              {settings.error
                ? 'Service availability could not be checked. You can still view your existing requests.'
                : 'Service availability is being checked. You can still view your existing requests.'}
            </AppText>
          )}
          <View style={styles.links}>
            <TextLink label="Brevanta Services" onPress={() => navigation.navigate('Services')} />
            <TextLink label="Warranty orders" onPress={() => navigation.navigate('WarrantyOrders')} />
          </View>
          <Chips label="Requests" chips={REQUEST_FILTERS} chosen={filter} onChoose={setFilter} />
          {hasAny ? (
            <AppText kind="note">{formatMatchCount(shown.length, list.items.length, list.hasMore)}</AppText>
          ) : null}
        </>
      }
      empty={{
        icon: 'briefcase-outline',
        title: hasAny ? 'No matching requests in loaded history' : 'No jobs yet',
        subtitle: 'Request transport or an inspection to receive quotes, or choose another filter.',
      }}
      footer={
        list.hasMore ? (
          <Button fullWidth variant="outline" label="Load older requests" onPress={list.loadMore} />
        ) : null
      }
    />
  );
}

/**
 * One request in the list. The vehicles are left out of the facts if the list is missing or empty,
 * and the inspection's result appears only for inspections that have an outcome.
 */
function RequestRow({ job, onPress }: { job: ServiceJob; onPress: () => void }) {
  const { vehicles, inspectionOutcome } = job;
  // Chooses tone, icon and text together, so they can't contradict each other. Any outcome other
  // than `FAULTS_FOUND` is shown as passed.
  const hasFaults = inspectionOutcome === 'FAULTS_FOUND';
  return (
    <ListRow
      leading={<JobIcon job={job} />}
      title={job.title ?? ''}
      facts={[
        jobTypeLabel(job),
        formatJobPlace(job),
        vehicles?.length ? formatJobVehicles(job) : null,
        formatRequestedDay(job),
      ]}
      badge={jobStatusBadge(job)}
      nextStep={joinFacts([trailingText(job), requestNextStep(job)])}
      onPress={onPress}
    >
      {job.serviceType === 'INSPECTION' && inspectionOutcome ? (
        <StatusNote
          tone={hasFaults ? 'waiting' : 'good'}
          icon={hasFaults ? 'warning-outline' : 'checkmark-circle'}
          text={hasFaults ? 'Faults found' : 'Inspection passed'}
        />
      ) : null}
    </ListRow>
  );
}

const styles = StyleSheet.create({
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24, marginVertical: -8 },
});
