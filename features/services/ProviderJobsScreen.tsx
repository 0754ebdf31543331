/*
 * Lists service jobs for a provider in two tabs: open jobs to quote on and jobs assigned to them.
 * Both lists are loaded side by side whichever tab is chosen, as both tab labels draw on them, and
 * the service filter applies to both. When the feed fails because approval is required, the open
 * tab shows a verification prompt instead of an error, while assigned work stays reachable. Rows
 * lead to the job's detail screen, and `PostJobNote` leads to the form for posting a job as a
 * customer.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { joinFacts } from '@/core/formats';
import { joinLoads } from '@/core/loading/joinLoads';
import { usePages } from '@/core/loading/usePages';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { isApprovalRequiredError } from '@/data/services/providerJobLists';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { getAssignedJobsPage, getJobFeedPage } from '@/data/services/servicesApi';
import {
  formatJobPlace,
  formatRequestedTime,
  jobStatusBadge,
  jobTypeLabel,
} from '@/features/services/jobs/jobTexts';
import { ListPage } from '@/navigation/layouts/ListPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { showDialog } from '@/platform/showDialog';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Chips } from '@/ui/Chips';
import type { EmptyStateProps } from '@/ui/EmptyState';
import { ListRow } from '@/ui/ListRow';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { JobIcon } from './jobs/JobIcon';
import { formatJobPay, formatVehicleCount, type JobTab, tabLabel } from './provider/jobListRules';

type ServiceFilter = 'ALL' | 'DELIVERY' | 'INSPECTION';

/**
 * `as const` keeps the ids as literal types, so they fit `ServiceFilter` instead of widening to
 * string.
 */
const filters = [
  { id: 'ALL', label: 'All services', accessibilityLabel: 'Filter all services jobs' },
  { id: 'DELIVERY', label: 'Delivery & recovery', accessibilityLabel: 'Filter delivery jobs' },
  { id: 'INSPECTION', label: 'Inspections', accessibilityLabel: 'Filter inspection jobs' },
] as const;

/**
 * The `open` entry gives way to the verification prompt while `mustVerify` is true.
 */
const emptyStates: Record<JobTab, EmptyStateProps> = {
  open: {
    icon: 'briefcase-outline',
    title: 'No matching jobs right now',
    subtitle:
      'Refresh for jobs matching your approved services. Account alerts require an active verified service and postcode match; email depends on notification settings.',
  },
  assigned: {
    icon: 'briefcase-outline',
    title: 'No won jobs yet',
    subtitle: 'Your accepted and completed jobs remain here even if verification for new work needs renewal.',
  },
};

export function ProviderJobsScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<MainStackParamList, 'ProviderJobs'>>();
  // The param counts here on the first render only; the effect below handles later changes.
  const [tab, setTab] = useState<JobTab>(params?.initialTab ?? 'open');
  const [filter, setFilter] = useState<ServiceFilter>('ALL');
  // 'ALL' exists only on this screen. The API calls take null for no restriction.
  const serviceType = filter === 'ALL' ? null : filter;
  const userId = useAuthStore(selectCurrentUserId);
  // Both lists depend on the user and the filter, so both are in the key. Choosing inspections,
  // for example, changes it from "7 ALL" to "7 INSPECTION" for a user with id 7.
  const options = { key: `${userId} ${filter}`, fallbackMessage: 'Could not load jobs' };
  const available = usePages((_, cursor) => getJobFeedPage(serviceType, cursor), options);
  const assigned = usePages((_, cursor) => getAssignedJobsPage(cursor, 20, serviceType), options);
  const list = tab === 'open' ? available : assigned;
  // Looks at the open tab only, so a provider whose approval has lapsed can still reach jobs
  // already won.
  const mustVerify = tab === 'open' && isApprovalRequiredError(available.error);
  // The requests already ask for `serviceType`, but filtering here as well ensures that no row of
  // another service appears under a chosen filter, whatever the list holds at that moment. With
  // `mustVerify` the rows are dropped, so that feed items loaded earlier don't take the place of
  // the prompt.
  const shown = mustVerify ? [] : list.items.filter((job) => !serviceType || job.serviceType === serviceType);

  // `useState` ignores a changed initial value, so a new `initialTab` that reaches the mounted
  // screen has to be applied here. The user's own tab choice is not a dependency and therefore
  // stays in force until the param changes.
  useEffect(() => {
    if (params?.initialTab) setTab(params.initialTab);
  }, [params?.initialTab]);

  // Covers both lists, since a job can move from one to the other and both labels must follow. A
  // notification therefore updates the hidden tab too.
  const { reload, refresh } = joinLoads(available, assigned);
  useNotificationEvent(reload);

  // Passes null where the number of jobs is not known: while loading, without approval, or after a
  // failure that left nothing. If a later page fails after 20 jobs have loaded, those pages still
  // go to `tabLabel`; with 0 jobs and an error, null keeps the label from claiming an empty list.
  const getTabLabel = (name: string, { loading, error, ...pages }: typeof list) =>
    tabLabel(
      name,
      loading || isApprovalRequiredError(error) || (error && pages.items.length === 0) ? null : pages,
    );

  // `refresh` comes after the spread of `list` so that it replaces the list's own and refreshes
  // both tabs. The service chips stay visible while a filter is set, even with no rows, because
  // otherwise the user couldn't undo a filter that matches nothing. `onShowAll` is left out during
  // the verification prompt, as clearing the filter wouldn't bring approval.
  return (
    <ListPage
      eyebrow="Brevanta Provider Marketplace"
      title={tab === 'open' ? 'Available Jobs' : 'My Work'}
      subtitle="These are customer-posted Delivery, Recovery and Inspection jobs your approved Partner business can compete for. Send a quote on suitable work; jobs you win stay under My Work."
      load={{
        ...list,
        refresh,
        // With `hasMore`, the empty list might load its next page, which would clear the error on which
        // `mustVerify` depends.
        ...(mustVerify && { error: null, hasMore: false }),
      }}
      items={shown}
      keyExtractor={({ id }) => id}
      onEndReachedThreshold={0.4}
      renderRow={(job) => (
        <JobRow
          job={job}
          tab={tab}
          onPress={() => navigation.navigate('ProviderJobDetail', { jobId: job.id })}
        />
      )}
      header={
        <>
          <SideBySide minWidth={150}>
            <Button
              size="sm"
              variant="outline"
              label="Refresh jobs"
              disabled={list.refreshing}
              onPress={refresh}
            />
            <Button
              size="sm"
              variant="outline"
              label="Provider overview"
              onPress={() => navigation.navigate('ProviderOverview')}
            />
          </SideBySide>
          <PostJobNote />
          <Chips
            label="Jobs"
            chips={[
              {
                id: 'open',
                label: getTabLabel('Available', available),
                accessibilityLabel: 'Available service jobs',
              },
              {
                id: 'assigned',
                label: getTabLabel('My Work', assigned),
                accessibilityLabel: 'My assigned service work',
              },
            ]}
            chosen={tab}
            onChoose={setTab}
          />
          {serviceType || shown.length > 0 ? (
            <Chips label="Services" chips={filters} chosen={filter} onChoose={setFilter} />
          ) : null}
          {tab === 'open' ? (
            <AppText kind="note">
              Jobs here require your service opt-in, verified insurance, payout readiness and postcode
              coverage. Manage matching areas in My services. Email alerts depend on notification settings.
            </AppText>
          ) : null}
        </>
      }
      onShowAll={serviceType && !mustVerify ? () => setFilter('ALL') : undefined}
      empty={
        mustVerify
          ? {
              accent: true,
              icon: 'shield-checkmark-outline',
              title: 'Verification required for new jobs',
              subtitle:
                'Complete business verification, verified payouts and the declaration. Delivery, collection and recovery require Motor Trade and Public Liability Insurance; inspection requires Public Liability Insurance only. Your original £1 dealer verification is reused. Previously accepted jobs remain under My Work.',
              ctaLabel: 'MANAGE SERVICES',
              // Without params, the dashboard opens with no section requested.
              onCtaPress: () => navigation.navigate('PartnerDashboard'),
            }
          : emptyStates[tab]
      }
    />
  );
}

interface JobRowProps {
  job: ServiceJob;
  /**
   * Needed because the pay text from `formatJobPay` depends on the tab as well as on the job.
   */
  tab: JobTab;
  onPress: () => void;
}

/**
 * A job without a title gets an empty string.
 */
const JobRow = ({ job, tab, onPress }: JobRowProps) => (
  <ListRow
    leading={<JobIcon job={job} />}
    title={job.title ?? ''}
    facts={[jobTypeLabel(job), formatJobPlace(job), formatRequestedTime(job), formatVehicleCount(job)]}
    badge={jobStatusBadge(job)}
    nextStep={joinFacts([formatJobPay(job, tab), 'OPEN JOB'])}
    onPress={onPress}
  />
);

function PostJobNote() {
  const navigation = useNavigation();

  // The dialog yields the `value` of the chosen option, which is also the `serviceType` param of
  // the next screen.
  async function postJob() {
    const serviceType = await showDialog<'DELIVERY' | 'INSPECTION' | null>({
      title: 'Post a job',
      message: 'Choose the service you need.',
      options: [
        { label: 'Delivery & Recovery', value: 'DELIVERY' },
        { label: 'Vehicle Inspection', value: 'INSPECTION' },
        { label: 'Cancel', value: null, style: 'cancel' },
      ],
    });
    // Cancel yields null, and the user then stays on the list.
    if (serviceType) navigation.navigate('CreateServiceJob', { serviceType });
  }

  return (
    <StatusNote
      tone="planned"
      icon="add-circle-outline"
      title="Looking for the customer side instead?"
      text="Any signed-in Velostra user can post a job here and approved providers will see matching work in this marketplace."
      actionLabel="Post a job"
      onPress={postJob}
    />
  );
}
