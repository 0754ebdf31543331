/*
 * Shows one service job from the provider's side, with the cards that its status and the
 * provider's permissions allow. `ProviderJob` loads the job and the service settings, and
 * `WorkSections` picks the cards from `getJobPermissions` and `status`. One `actions` object is
 * shared by the page and its cards, so that work started in one place can block the others. Where
 * no action is open to the provider, `QuotesUnavailable` or `WaitingNote` tells them why.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { type PageActions, usePageActions } from '@/core/loading/usePageActions';
import type { ServiceJob, ServiceSettings } from '@/data/services/serviceRecords';
import { SERVICE_LABELS } from '@/data/services/serviceRules';
import { getServiceSettings } from '@/data/services/servicesApi';
import { formatJobPlace, formatRequestedTime, jobTypeLabel } from '@/features/services/jobs/jobTexts';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { StatusNote } from '@/ui/StatusNote';
import { TitledCard } from '@/ui/TitledCard';
import { CustomerCard } from './jobs/CustomerCard';
import { JobPage } from './jobs/JobPage';
import { PaymentCard } from './jobs/PaymentCard';
import { QuoteForm } from './jobs/QuoteForm';
import { ServiceJobChanges } from './jobs/ServiceJobChanges';
import { useJob } from './jobs/useJob';
import { WithdrawQuoteButton } from './jobs/WithdrawQuoteButton';
import { useInspectionReportForm, WorkCard } from './jobs/WorkCard';
import { getFullAddresses, getJobPermissions, getVehicleTexts, workNextStep } from './jobs/workRules';

export function ProviderJobDetailScreen() {
  const { jobId } = useRoute<RouteProp<MainStackParamList, 'ProviderJobDetail'>>().params;
  // The key makes React mount a fresh `ProviderJob` when the id changes. Without it, form input
  // and action state of one job would carry over to the next.
  return <ProviderJob key={jobId} jobId={jobId} />;
}

function ProviderJob({ jobId }: { jobId: string }) {
  const load = useJob(jobId, 'Could not load this job.');
  // This load is not part of the page's `load`, so slow or failed settings don't hold back the
  // job. The fee rate and the payment time are then simply undefined.
  const settings = useLoad(getServiceSettings);
  const actions = usePageActions(load.reload);
  return (
    <JobPage
      title="Partner Job"
      subtitle={load.data && SERVICE_LABELS[load.data.serviceType]}
      refreshLabel="Refresh job"
      load={load}
      actions={actions}
    >
      {(job) => <WorkSections job={job} settings={settings.data} actions={actions} onChange={load.reload} />}
    </JobPage>
  );
}

interface WorkSectionsProps {
  job: ServiceJob;
  /**
   * Undefined until the settings have loaded, so readers must use optional access.
   */
  settings: ServiceSettings | undefined;
  actions: PageActions;
  onChange: () => Promise<void>;
}

function WorkSections({ job, settings, actions, onChange }: WorkSectionsProps) {
  const { status, description } = job;
  // A job without a vehicle list is treated like one with an empty list: it gets the "No vehicle
  // details supplied." text. The card's title is singular for exactly one vehicle and plural for 0
  // or 2.
  const vehicles = job.vehicles ?? [];
  const { isAssigned, mayQuote, hasContact } = getJobPermissions(job);
  // Full addresses are worked out for the assigned provider only. With an empty list the location
  // card is left out, and others see just the text of `formatJobPlace`.
  const addresses = isAssigned ? getFullAddresses(job) : [];
  // Called here although only `WorkCard` uses it, and that card is conditional. The hook has to
  // run on every render, and the form's state then survives while the card is not shown.
  const report = useInspectionReportForm(job);
  // An assigned job that is ACCEPTED shows the payment card and a waiting note but no `WorkCard`;
  // once it is PAID, `WorkCard` appears and the note goes. Contact details follow `hasContact`
  // alone. `ServiceJobChanges` is disabled while `actions` is busy and reports its own busy state
  // through `setOthersBusy`, so the two sides block each other.
  return (
    <View style={styles.sections}>
      <TitledCard title="WHAT HAPPENS NEXT">
        <AppText>{workNextStep(job)}</AppText>
      </TitledCard>
      <TitledCard title={jobTypeLabel(job)}>
        <View style={styles.texts}>
          <AppText kind="cardTitle">{formatJobPlace(job)}</AppText>
          <AppText>{formatRequestedTime(job)}</AppText>
        </View>
        {description ? <AppText selectable>{description}</AppText> : null}
      </TitledCard>
      {addresses.length > 0 ? <TitledCard title="Full job location" facts={addresses} /> : null}
      <TitledCard title={vehicles.length === 1 ? 'Vehicle' : 'Vehicles'}>
        {vehicles.length === 0 ? <AppText>No vehicle details supplied.</AppText> : null}
        {vehicles.map((vehicle, index) => {
          const [name, facts] = getVehicleTexts(vehicle, index);
          return (
            <View key={vehicle.id} style={styles.texts}>
              <AppText selectable kind="rowTitle">
                {name}
              </AppText>
              <AppText kind="note">{facts}</AppText>
            </View>
          );
        })}
      </TitledCard>
      {mayQuote ? <QuoteForm job={job} feeRate={settings?.platformFeeRate} actions={actions} /> : null}
      {status === 'OPEN' && !mayQuote ? <QuotesUnavailable job={job} actions={actions} /> : null}
      {isAssigned ? <PaymentCard job={job} viewer="provider" /> : null}
      {hasContact ? <CustomerCard job={job} actions={actions} /> : null}
      {isAssigned && (status === 'PAID' || status === 'IN_PROGRESS') ? (
        <WorkCard job={job} report={report} actions={actions} />
      ) : null}
      <WaitingNote job={job} isAssigned={isAssigned} minutes={settings?.acceptedPaymentTimeoutMinutes} />
      {isAssigned ? (
        // biome-ignore lint/a11y/useValidAriaRole: `role` is a side of the job, not an ARIA role.
        <ServiceJobChanges
          job={job}
          role="provider"
          onChange={onChange}
          disabled={actions.busy}
          onBusyChange={actions.setOthersBusy}
        />
      ) : null}
    </View>
  );
}

/**
 * Rendered for an open job on which the provider may not quote. An earlier quote can still exist
 * then, so withdrawing has its own permission and is offered here.
 */
function QuotesUnavailable({ job, actions }: Pick<WorkSectionsProps, 'job' | 'actions'>) {
  const navigation = useNavigation();
  return (
    <TitledCard title="New quotes unavailable">
      <AppText>
        Check service approval, insurance, payouts and team permissions in My services. Previously accepted
        work remains in My Work.
      </AppText>
      {getJobPermissions(job).mayWithdraw ? (
        <WithdrawQuoteButton
          job={job}
          actions={actions}
          label="WITHDRAW YOUR EXISTING QUOTE"
          accessibilityLabel="Withdraw existing service quote"
        />
      ) : null}
      <Button
        fullWidth
        variant="outline"
        label="MY SERVICES"
        accessibilityLabel="Review provider verification"
        onPress={() => navigation.navigate('PartnerDashboard')}
      />
    </TitledCard>
  );
}

interface WaitingProps {
  job: ServiceJob;
  isAssigned: boolean;
  /** How long the customer has to pay. */
  minutes: number | undefined;
}

/**
 * An unassigned provider gets no note for an open job, because `WorkSections` already shows either
 * the quote form or `QuotesUnavailable`. For an assigned provider, only ACCEPTED and COMPLETED
 * involve waiting for the customer; other statuses give null.
 */
function WaitingNote({ job: { status }, isAssigned, minutes }: WaitingProps) {
  if (!isAssigned) {
    return status === 'OPEN' ? null : (
      <StatusNote tone="over" icon="lock-closed-outline" text="This job is no longer open for quoting." />
    );
  }
  if (status === 'ACCEPTED') {
    // The leading space belongs to the optional part, so the sentence reads well either way: 30
    // gives "payment within 30 minutes." and undefined gives "payment."
    const within = minutes === undefined ? '' : ` within ${minutes} minutes`;
    const text = `Your quote was accepted. Waiting for customer payment${within}. If payment is not completed, the backend safely reopens the job.`;
    return <StatusNote tone="waiting" icon="time-outline" text={text} />;
  }
  return status === 'COMPLETED' ? (
    <StatusNote
      tone="waiting"
      icon="time-outline"
      text="Waiting for the customer to confirm completion. The backend auto-releases payout after the configured confirmation period."
    />
  ) : null;
}

const styles = StyleSheet.create({ sections: { gap: 12 }, texts: { gap: 4 } });
