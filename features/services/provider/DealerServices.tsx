/*
 * Lists the services a dealership can offer, with a switch for each and the next step its
 * application needs. Switching changes a preference on the dealer record, while applying creates
 * or renews an application. The two are independent, so a row combines the dealer's flag with the
 * matching capability to choose its content. Both kinds of change go through one shared `actions`
 * object, so the rows lock together and report in one result area. A successful application leads
 * straight on to the business section, using the id taken from the reply.
 */
import { useNavigation } from '@react-navigation/native';
import { usePageActions } from '@/core/loading/usePageActions';
import {
  findCapability,
  hasWorkingAreas,
  isVerificationCurrent,
  mayApply,
} from '@/data/services/capabilityRules';
import type { MyCapabilities, ServiceCapability } from '@/data/services/serviceRecords';
import {
  applyPartnerCapability,
  type PartnerProfile,
  updatePartnerServicePreference,
} from '@/data/services/servicesApi';
import { ActionResult } from '@/ui/ActionResult';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { SwitchRow } from '@/ui/SwitchRow';
import { ApplyButton, ServiceRow, SuspendedNote } from './ServiceRow';
import { SetupPart, SetupSection } from './SetupSection';
import { dealerServiceBadge, getEnabledField, requireApplicationId, type SetupService } from './setupRules';

/**
 * `as const` keeps `service` as the literal 'DELIVERY' or 'INSPECTION', so it can be passed on as
 * a `SetupService` rather than a plain string. The order here is the order of the rows, and `name`
 * is the switch's label for screen readers.
 */
const services = [
  {
    service: 'DELIVERY',
    title: 'Collection, delivery & recovery',
    description: 'Vehicle movements and recovery work.',
    name: 'Offer collection, delivery and recovery',
  },
  {
    service: 'INSPECTION',
    title: 'Vehicle inspection',
    description: 'Vehicle and pre-purchase inspections.',
    name: 'Offer vehicle inspection',
  },
] as const;

interface DealerServicesProps {
  dealer: NonNullable<PartnerProfile['dealerProfile']>;
  /** Missing if the services couldn't be loaded. */
  myCapabilities: MyCapabilities | undefined;
  openRequest: number;
  /** Applies the change at once, and reverts it if `save` fails. */
  onSwitch: (change: Partial<DealerServicesProps['dealer']>, save: () => Promise<unknown>) => Promise<void>;
  onSaved: () => Promise<void>;
  /**
   * `openBusiness` opens the section "Business & Payments", and `openPreferences` opens "Job Preferences".
   */
  openBusiness: (capabilityId: string) => void;
  openPreferences: (capabilityId: string) => void;
}

/** "My Services" for dealerships. */
export function DealerServices({
  dealer,
  myCapabilities,
  openRequest,
  onSwitch,
  onSaved,
  openBusiness,
  openPreferences,
}: DealerServicesProps) {
  // Shared by both rows: while one action is busy, the switches and apply buttons of the other row
  // are disabled too.
  const actions = usePageActions(onSaved);

  // Sends the application and, once it has succeeded, opens the business section for it. The
  // service name is also the action's key, so only the button of that row shows as loading.
  async function apply(service: SetupService) {
    // Declared outside `send` because `run` reports only whether the action succeeded. `send`
    // stores the id here for use afterwards.
    let id = '';
    const send = async () => {
      const errorMessage = 'Service setup is unavailable. Refresh and try again.';
      id = requireApplicationId(await applyPartnerCapability(service), service, errorMessage);
    };
    const isDone = await actions.run(service, send, { errorMessage: 'Could not add this service.' });
    // After a failure `id` may still be empty, so the business section is opened only when the
    // action is done.
    if (isDone) openBusiness(id);
  }

  // Changes the dealer's preference for one service without touching its application. The same
  // `key` is used for the local change and for the request, so what is shown and what is saved
  // refer to the same field.
  function toggle(service: SetupService, isOn: boolean) {
    const key = getEnabledField(service);
    const save = () => onSwitch({ [key]: isOn }, () => updatePartnerServicePreference(key, isOn));
    // Both services share the key 'switch', and the promise isn't awaited because the outcome is
    // shown by `ActionResult`.
    void actions.run('switch', save, { errorMessage: 'Could not update your service preference.' });
  }

  return (
    <SetupSection
      startsOpen
      title="My Services"
      subtitle="Switch services on or off here. Your approval and documents stay saved."
      openRequest={openRequest}
    >
      {() => (
        <>
          {services.map(({ service, title, description, name }) => {
            // A service counts as on unless its flag is exactly false. A dealer record with no
            // value in this field therefore shows "On", and the first press sends false.
            const isOn = dealer[getEnabledField(service)] !== false;
            // Undefined both when the services couldn't be loaded and when there is no
            // application. The content below checks `myCapabilities` first, so that a failed load
            // doesn't offer an apply button.
            const capability = myCapabilities && findCapability(myCapabilities.capabilities, service);
            return (
              <ServiceRow
                key={service}
                capability={capability}
                badge={dealerServiceBadge({ isOn, capability, dealer, myCapabilities })}
                heading={
                  <SwitchRow
                    accessibilityLabel={name}
                    label={title}
                    note={`${isOn ? 'On' : 'Off'} · ${description}`}
                    value={isOn}
                    disabled={actions.busy || !myCapabilities}
                    onChange={(value) => toggle(service, value)}
                  />
                }
              >
                {!isOn ? (
                  <PausedService />
                ) : !myCapabilities ? null : mayApply(capability) ? (
                  <ApplyButton
                    title={title}
                    isAgain={capability !== undefined}
                    loading={actions.isRunning(service)}
                    disabled={actions.busy}
                    onPress={() => apply(service)}
                  />
                ) : capability ? (
                  <NextStep
                    capability={capability}
                    isReady={Boolean(dealer.isVerified && myCapabilities.stripeConnect.complete)}
                    openBusiness={openBusiness}
                    openPreferences={openPreferences}
                  />
                ) : null}
              </ServiceRow>
            );
          })}
          <ActionResult {...actions} />
          <SetupPart text="Turning a service on does not approve it. Velostra still checks verification, working areas, payout setup and account eligibility before new work." />
        </>
      )}
    </SetupSection>
  );
}

/**
 * Replaces the apply button and the next steps while a service is off. Assigned work stays
 * reachable from here because pausing doesn't remove it.
 */
function PausedService() {
  const navigation = useNavigation();
  return (
    <>
      <AppText kind="note">
        No new jobs while paused. Existing jobs, approvals and documents remain saved.
      </AppText>
      <Button
        fullWidth
        variant="outline"
        label="View existing work"
        onPress={() => navigation.navigate('ProviderJobs', { initialTab: 'assigned' })}
      />
    </>
  );
}

interface NextStepProps extends Pick<DealerServicesProps, 'openBusiness' | 'openPreferences'> {
  capability: ServiceCapability;
  /** Whether the dealership is verified and has set up payouts. */
  isReady: boolean;
}

/**
 * Chooses what the dealership can do about an existing application. The order of the checks
 * matters: suspension hides every button, and unfinished or outdated verification hides the job
 * buttons. Beyond that, the buttons add up: a current application with payouts incomplete and no
 * working areas shows "Continue setup", "View jobs" and "Set working areas".
 */
function NextStep({ capability, isReady, openBusiness, openPreferences }: NextStepProps) {
  const navigation = useNavigation();
  const { id, status } = capability;
  if (status === 'SUSPENDED') return <SuspendedNote />;
  // Both cases lead to the business section and differ only in the label. A status other than
  // PENDING reaches this point when its verification is no longer current.
  if (status === 'PENDING' || !isVerificationCurrent(capability)) {
    const label = status === 'PENDING' ? 'Continue setup' : 'Review verification';
    return <Button fullWidth label={label} onPress={() => openBusiness(id)} />;
  }
  return (
    <>
      {isReady ? null : <Button fullWidth label="Continue setup" onPress={() => openBusiness(id)} />}
      <Button
        fullWidth
        variant="outline"
        label="View jobs"
        onPress={() => navigation.navigate('ProviderJobs')}
      />
      {hasWorkingAreas(capability) ? null : (
        <Button fullWidth variant="outline" label="Set working areas" onPress={() => openPreferences(id)} />
      )}
    </>
  );
}
