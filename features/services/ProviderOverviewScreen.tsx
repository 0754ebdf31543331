import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useAuthStore } from '@/core/authStore';
import { formatPence } from '@/core/formats';
import { loadAllProviderJobs, loadProviderJobLists } from '@/data/services/providerJobLists';
import { getAssignedJobsPage, getJobFeedPage, getMyCapabilities } from '@/data/services/servicesApi';
import { settleChecks, useAccountCheck } from '@/navigation/dashboard/useAccountCheck';
import { Page } from '@/navigation/frames/Page';
import { useTabBarClearance } from '@/navigation/tabs/tabBarMetrics';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { pageStyles } from '@/ui/pageStyles';
import { FontFamily, TextPresets, Type } from '@/ui/tokens';
import {
  jobPlace,
  needsServiceSetup,
  overviewFailures,
  type ProviderOverview,
  providerFigures,
  recentJobs,
} from './providerFigures';

const PAGE_SIZE = 50;

async function loadOverview(): Promise<ProviderOverview> {
  const lists = loadProviderJobLists(
    () => loadAllProviderJobs((cursor) => getJobFeedPage(undefined, cursor, PAGE_SIZE)),
    () => loadAllProviderJobs((cursor) => getAssignedJobsPage(cursor, PAGE_SIZE)),
  );
  const { results } = await settleChecks({ capabilities: getMyCapabilities() });
  return { ...results, lists: await lists };
}

/** Where a business sees its jobs and earnings at the services exchange. */
export function ProviderOverviewScreen() {
  const navigation = useNavigation();
  const clearance = useTabBarClearance();
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  const isStaff = useAuthStore(({ user }) => Boolean(user?.isDealerStaff));
  const { result: overview, again } = useAccountCheck(loadOverview);
  const failures = overview && overviewFailures(overview);

  const openJobs = () => navigation.navigate('ProviderJobs', { initialTab: 'open' });
  const openWork = () => navigation.navigate('ProviderJobs', { initialTab: 'assigned' });
  const openSetup = () => navigation.navigate('PartnerDashboard');

  return (
    <Page>
      <ScrollView contentContainerStyle={[pageStyles.content, { paddingBottom: clearance }]}>
        <View style={styles.intro}>
          <Text style={styles.eyebrow}>Brevanta Services</Text>
          <Text role="heading" style={styles.title}>
            Service Provider Dashboard
          </Text>
          <Text style={pageStyles.body}>
            Delivery and Inspection jobs, approvals and earnings in one place. Contact our team about finance
            and warranty partnerships.
          </Text>
        </View>
        <View style={styles.actions}>
          {isDealer && (
            <Button
              label="Dealer dashboard"
              variant="outline"
              size="sm"
              onPress={() => navigation.navigate('Tabs', { screen: 'DealerHome' })}
            />
          )}
          <Button label="Find jobs" size="sm" onPress={openJobs} />
          <Button label="My work" variant="outline" size="sm" onPress={openWork} />
          <Button label="Service setup" variant="outline" size="sm" onPress={openSetup} />
          <Button
            label="Job messages"
            variant="outline"
            size="sm"
            onPress={() => navigation.navigate('ProviderMessages')}
          />
          <Button
            label={overview ? 'Refresh dashboard' : 'Refreshing…'}
            variant="outline"
            size="sm"
            disabled={!overview}
            onPress={again}
          />
        </View>
        {failures ? <ErrorBanner message={failures} onRetry={again} /> : null}
        {isStaff && (
          <Panel
            title="Your business manages service access"
            text="Your dealership owner manages service approvals, insurance, payouts and your job permissions. Find jobs and My work show the work available to your business role."
          />
        )}
        {!isStaff && overview && needsServiceSetup(overview) && (
          <Panel
            title="Get ready to quote on jobs"
            text="Open Service Setup to check applications, insurance, verification and payouts. You can still open any work already assigned to your business."
          >
            <Button label="Open service setup" variant="outline" onPress={openSetup} />
          </Panel>
        )}
        <Figures overview={overview} isStaff={isStaff} />
        <Panel
          title="Delivery & Inspection jobs"
          text="See open jobs in your approved service areas, submit quotes and manage jobs you win."
        >
          <Button label="Available Jobs" variant="outline" onPress={openJobs} />
        </Panel>
        <Panel
          title="My work"
          text="Continue jobs assigned to your business and review completed work. Existing jobs remain accessible when approval for new work needs renewal."
        >
          <Button label="My Work" variant="outline" onPress={openWork} />
        </Panel>
        <Panel title="My recent assigned jobs" text="Delivery and Inspection jobs assigned to your business.">
          <Button label="View all" variant="outline" onPress={openWork} />
          <RecentJobs overview={overview} onBrowse={openJobs} />
        </Panel>
        <Panel
          title="What you need before taking jobs"
          text="Complete business verification, verified payouts and the declaration. Collection, delivery and recovery require Motor Trade and Public Liability Insurance. Inspections require Public Liability Insurance only. Your original £1 dealer verification is reused; no further £1 service verification is required. Velostra retains 9% of the agreed job price and your business receives 91% after release. Finance, warranty and insurance providers should contact Velostra directly about partnerships."
        >
          <Button label="Complete service setup" variant="outline" onPress={openSetup} />
        </Panel>
      </ScrollView>
    </Page>
  );
}

interface PanelProps {
  title: string;
  text: string;
  children?: ReactNode;
}

const Panel = ({ title, text, children }: PanelProps) => (
  <View style={pageStyles.panel}>
    <Text role="heading" aria-level={2} style={styles.panelTitle}>
      {title}
    </Text>
    <Text style={pageStyles.body}>{text}</Text>
    {children}
  </View>
);

const unknown: ProviderOverview = {
  lists: {
    available: null,
    assigned: null,
    approvalRequired: false,
    availableError: null,
    assignedError: null,
  },
};

function Figures({ overview, isStaff }: { overview?: ProviderOverview; isStaff: boolean }) {
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.figures}>
      {providerFigures(overview ?? unknown, isStaff).map(([label, value]) => (
        <View key={label} style={[pageStyles.panel, styles.figure, fontScale >= 1.3 && styles.wide]}>
          <Text style={styles.figureLabel}>{label}</Text>
          <Text style={styles.figureValue}>{overview ? value : '…'}</Text>
        </View>
      ))}
    </View>
  );
}

function RecentJobs({ overview, onBrowse }: { overview?: ProviderOverview; onBrowse: () => void }) {
  const navigation = useNavigation();
  if (!overview) return <ActivityIndicator aria-label="Loading your jobs" color={Colors.accent} />;
  const jobs = overview.lists.assigned?.items;
  if (!jobs) {
    return (
      <Text style={pageStyles.body}>Assigned jobs are unavailable. Refresh the dashboard to try again.</Text>
    );
  }
  if (jobs.length === 0) {
    return (
      <>
        <Text style={pageStyles.body}>
          No assigned jobs yet. Approved Delivery or Inspection providers can quote on open jobs.
        </Text>
        <Button label="Browse open jobs" variant="outline" onPress={onBrowse} />
      </>
    );
  }
  return recentJobs(jobs).map((job) => (
    <View key={job.id} style={styles.job}>
      <Text style={pageStyles.label}>{job.title}</Text>
      <Text style={pageStyles.body}>{jobPlace(job)}</Text>
      {job.contractorAmountPence != null && (
        <Text style={styles.amount}>{`${formatPence(job.contractorAmountPence)} to you`}</Text>
      )}
      <Button
        label="View job"
        accessibilityLabel={`View job: ${job.title}`}
        variant="outline"
        size="sm"
        onPress={() => navigation.navigate('ProviderJobDetail', { jobId: job.id })}
      />
    </View>
  ));
}

const styles = StyleSheet.create({
  intro: { gap: 8 },
  eyebrow: { ...TextPresets.eyebrow, color: Colors.errorLight },
  title: { color: Colors.textPrimary, fontFamily: FontFamily.extraBold, fontSize: Type.h2 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  panelTitle: { color: Colors.textPrimary, fontFamily: FontFamily.bold, fontSize: Type.h5 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  figure: { flexGrow: 1, flexBasis: '40%', gap: 6, padding: 16 },
  wide: { flexBasis: '100%' },
  figureLabel: { color: Colors.textMuted, fontFamily: FontFamily.medium, fontSize: Type.label },
  figureValue: { color: Colors.textPrimary, fontFamily: FontFamily.bold, fontSize: Type.h4 },
  job: { gap: 4, paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.border },
  amount: { marginBottom: 8, color: Colors.success, fontFamily: FontFamily.semiBold, fontSize: Type.bodyLg },
});
