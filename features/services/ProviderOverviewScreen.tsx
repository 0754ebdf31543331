/*
 * Loads a service provider's capabilities and job lists into one overview and renders the
 * dashboard from it. While the overview is missing, the figure tiles show "…", the recent jobs
 * show a spinner and the refresh button is disabled. Once it arrives, the helpers in
 * `providerFigures` turn it into the error banner, the setup prompt, the tile values and the short
 * job list. Dealer and staff status come from the auth store and not from the overview, so they
 * affect the page before loading ends. The error banner, the refresh button and the page's own
 * refresh share one `recheck`.
 */
import { useNavigation } from '@react-navigation/native';
import type { ComponentProps, ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatPence } from '@/core/formats';
import { settleAll } from '@/core/loading/settleAll';
import { useAuthStore } from '@/core/session/authStore';
import { useAccountCheck } from '@/core/session/useAccountCheck';
import { loadAllProviderJobs, loadProviderJobLists } from '@/data/services/providerJobLists';
import { getAssignedJobsPage, getJobFeedPage, getMyCapabilities } from '@/data/services/servicesApi';
import { formatJobPlace } from '@/features/services/jobs/jobTexts';
import { DashboardPage } from '@/navigation/dashboard/DashboardPage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FigureTiles } from '@/ui/FigureTiles';
import { ListRow } from '@/ui/ListRow';
import { PageHeading } from '@/ui/PageHeading';
import { RowsCard } from '@/ui/RowsCard';
import { Section } from '@/ui/Section';
import { useLargeText } from '@/ui/useLargeText';
import {
  needsServiceSetup,
  overviewError,
  type ProviderOverview,
  providerFigures,
  recentJobs,
} from './provider/providerFigures';
import { StaffAccessNote } from './provider/StaffAccessNote';

/**
 * Used for both lists, so open and assigned jobs are requested in pages of the same size.
 */
const PAGE_SIZE = 50;

async function loadOverview(): Promise<ProviderOverview> {
  // The capabilities request starts here but is awaited only in the return statement, so it runs
  // alongside the list requests. Awaiting it on this line would make the lists wait for it.
  const checks = settleAll({ capabilities: getMyCapabilities() });
  // Both loaders are passed as functions, which leaves it to `loadProviderJobLists` when each one
  // runs. `loadAllProviderJobs` supplies the cursor for each page request.
  const lists = await loadProviderJobLists(
    () => loadAllProviderJobs((cursor) => getJobFeedPage(undefined, cursor, PAGE_SIZE)),
    () => loadAllProviderJobs((cursor) => getAssignedJobsPage(cursor, PAGE_SIZE)),
  );
  // `lists` comes after the spread, so it would win over a settled result of the same name.
  return { ...(await checks).results, lists };
}

export function ProviderOverviewScreen() {
  const navigation = useNavigation();
  // Being a dealer only adds the shortcut to the dealer dashboard. Being dealer staff changes
  // more: it shows the access note, suppresses the setup prompt and is passed on to
  // `providerFigures`.
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  const isStaff = useAuthStore(({ user }) => Boolean(user?.isDealerStaff));
  const { result: overview, recheck } = useAccountCheck(loadOverview);
  // Stays `undefined` while there is no overview, so no banner appears during loading. The banner
  // is shown above the content and does not replace it, so whatever did load stays visible.
  const error = overview && overviewError(overview);

  // Both job shortcuts open the same screen and differ only in the tab it starts on. They are
  // reused by the action buttons, the cards and the recent jobs section, so a change here moves
  // them all together.
  const openJobs = () => navigation.navigate('ProviderJobs', { initialTab: 'open' });
  const openWork = () => navigation.navigate('ProviderJobs', { initialTab: 'assigned' });
  const openSetup = () => navigation.navigate('PartnerDashboard');

  return (
    // `isChecking` would show the page's spinner, which moves the content down on iOS. The button already
    // says "Refreshing…".
    <DashboardPage isChecking={false} onRefresh={recheck}>
      <PageHeading
        eyebrow="Brevanta Services"
        title="Service Provider Dashboard"
        subtitle="Delivery and Inspection jobs, approvals and earnings in one place. Contact our team about finance and warranty partnerships."
      />
      <View style={styles.actions}>
        {isDealer && (
          <ActionButton
            label="Dealer dashboard"
            onPress={() => navigation.navigate('Tabs', { screen: 'DealerHome' })}
          />
        )}
        <ActionButton label="Find jobs" variant="primary" onPress={openJobs} />
        <ActionButton label="My work" onPress={openWork} />
        <ActionButton label="Service setup" onPress={openSetup} />
        <ActionButton label="Job messages" onPress={() => navigation.navigate('ProviderMessages')} />
        <ActionButton
          label={overview ? 'Refresh dashboard' : 'Refreshing…'}
          disabled={!overview}
          onPress={recheck}
        />
      </View>
      {error ? <ErrorBanner message={error} onRetry={recheck} /> : null}
      {isStaff && <StaffAccessNote />}
      {!isStaff && overview && needsServiceSetup(overview) && (
        <TextCard
          title="Get ready to quote on jobs"
          text="Open Service Setup to check applications, insurance, verification and payouts. You can still open any work already assigned to your business."
        >
          <Button label="Open service setup" variant="outline" onPress={openSetup} />
        </TextCard>
      )}
      <FigureTiles
        tiles={providerFigures(overview ?? emptyOverview, isStaff).map(([label, value]) => ({
          label,
          value: overview ? value : '…',
        }))}
      />
      <View style={styles.parts}>
        <TextCard
          title="Delivery & Inspection jobs"
          text="See open jobs in your approved service areas, submit quotes and manage jobs you win."
        >
          <Button label="Available Jobs" variant="outline" onPress={openJobs} />
        </TextCard>
        <TextCard
          title="My work"
          text="Continue jobs assigned to your business and review completed work. Existing jobs remain accessible when approval for new work needs renewal."
        >
          <Button label="My Work" variant="outline" onPress={openWork} />
        </TextCard>
      </View>
      <Section
        title="My recent assigned jobs"
        note="Delivery and Inspection jobs assigned to your business."
        control={<Button label="View all" variant="outline" size="sm" onPress={openWork} />}
      >
        <RecentJobs overview={overview} onBrowse={openJobs} />
      </Section>
      <TextCard
        title="What you need before taking jobs"
        text="Complete business verification, verified payouts and the declaration. Collection, delivery and recovery require Motor Trade and Public Liability Insurance. Inspections require Public Liability Insurance only. Your original £1 dealer verification is reused; no further £1 service verification is required. Velostra retains 9% of the agreed job price and your business receives 91% after release. Finance, warranty and insurance providers should contact Velostra directly about partnerships."
      >
        <Button label="Complete service setup" variant="outline" onPress={openSetup} />
      </TextCard>
    </DashboardPage>
  );
}

/**
 * The caller's props are spread last and therefore override the defaults: "Find jobs" passes
 * `primary` and replaces `outline`. A `style` passed in would likewise replace the width chosen
 * here, not merge with it.
 */
function ActionButton(button: ComponentProps<typeof Button>) {
  // With large text each button takes a full row. Otherwise the 40% basis lets two share a row
  // (80% plus the gap) but not three (120%), and growing fills the rest. The five buttons of a
  // provider who is not a dealer thus end with one full-width button.
  const width = useLargeText() ? styles.wide : styles.half;
  return <Button variant="outline" size="sm" style={width} {...button} />;
}

/**
 * `children` is optional so that a card can consist of text alone; here the callers use it for the
 * button below the text.
 */
interface PanelProps {
  title: string;
  text: string;
  children?: ReactNode;
}

const TextCard = ({ title, text, children }: PanelProps) => (
  <Card padded style={styles.parts}>
    <AppText kind="cardTitle">{title}</AppText>
    <AppText>{text}</AppText>
    {children}
  </Card>
);

/**
 * Lets `providerFigures` produce its tile labels before anything has loaded, so the tiles are in
 * place from the first render. Its values never reach the user, because the caller shows "…" until
 * the real overview exists.
 */
const emptyOverview: ProviderOverview = {
  lists: {
    available: null,
    assigned: null,
    approvalRequired: false,
    availableError: null,
    assignedError: null,
  },
};

/**
 * Distinguishes four states, in this order: still loading, list unavailable, list empty, and jobs
 * to show. The order matters because each later check relies on the earlier ones having returned.
 */
function RecentJobs({ overview, onBrowse }: { overview?: ProviderOverview; onBrowse: () => void }) {
  // Called before the early returns because React needs the same hooks in the same order on each
  // render, and the overview goes from missing to present between renders.
  const navigation = useNavigation();
  if (!overview) return <ActivityIndicator aria-label="Loading your jobs" color={Colors.accent} />;
  // `assigned` may be `null` even though the overview has loaded. That gives `undefined` here and
  // leads to the "unavailable" text, so a list that is missing isn't presented as having no jobs.
  const jobs = overview.lists.assigned?.items;
  if (!jobs) return <AppText>Assigned jobs are unavailable. Refresh the dashboard to try again.</AppText>;
  if (jobs.length === 0) {
    return (
      <>
        <AppText>
          No assigned jobs yet. Approved Delivery or Inspection providers can quote on open jobs.
        </AppText>
        <Button label="Browse open jobs" variant="outline" onPress={onBrowse} />
      </>
    );
  }
  // `recentJobs` decides which of the jobs become rows; "View all" leads to the rest. The amount
  // is compared with `null` and not tested for truthiness, so a job worth 0 pence still shows its
  // amount while one without an amount shows only the button.
  return (
    <RowsCard>
      {recentJobs(jobs).map((job) => (
        <ListRow key={job.id} title={job.title ?? ''} facts={[formatJobPlace(job)]}>
          <View style={styles.jobFooter}>
            {job.contractorAmountPence != null && (
              <AppText kind="rowTitle" style={styles.amount}>
                {`${formatPence(job.contractorAmountPence)} to you`}
              </AppText>
            )}
            <Button
              label="View job"
              accessibilityLabel={`View job: ${job.title}`}
              variant="outline"
              size="sm"
              onPress={() => navigation.navigate('ProviderJobDetail', { jobId: job.id })}
            />
          </View>
        </ListRow>
      ))}
    </RowsCard>
  );
}

/**
 * `half` and `wide` are the two widths of `ActionButton`. `amount` grows to push the "View job"
 * button to the far end of the row, and wrapping moves the button below when both do not fit.
 */
const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  half: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
  parts: { gap: 12 },
  jobFooter: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  amount: { flexGrow: 1, color: Colors.success },
});
