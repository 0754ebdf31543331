/*
 * Lets a provider apply to offer deliveries or inspections, and shows how each service stands.
 * Both services share one form: a row's button sends its values with that row's service, and the
 * ID from the reply is passed to `openBusiness` so that the provider can go on to the declaration.
 * Both also share one set of page actions, so an application for one service disables the other's
 * button and locks the fields.
 */
import { useForm } from '@/core/loading/useForm';
import { usePageActions } from '@/core/loading/usePageActions';
import { findCapability, mayApply } from '@/data/services/capabilityRules';
import type { MyCapabilities } from '@/data/services/serviceRecords';
import { applyAsContractor } from '@/data/services/servicesApi';
import { ActionResult } from '@/ui/ActionResult';
import { AppText } from '@/ui/AppText';
import { FormField } from '@/ui/FormField';
import { FormLockContext } from '@/ui/formLock';
import { ApplyButton, ServiceRow, SuspendedNote } from './ServiceRow';
import { SetupSection } from './SetupSection';
import {
  contractorNextStep,
  contractorServiceBadge,
  requireApplicationId,
  type SetupService,
} from './setupRules';

/**
 * `as const` keeps the service names as literal types, so that `apply` accepts them as a
 * `SetupService`. The rows appear in this order.
 */
const services = [
  { service: 'DELIVERY', title: 'Collection, delivery & recovery' },
  { service: 'INSPECTION', title: 'Vehicle inspection' },
] as const;

interface ContractorServicesInlineProps extends MyCapabilities {
  openRequest: number;
  onSaved: () => Promise<void>;
  /** Opens the declaration for a new application. */
  openBusiness: (capabilityId: string) => void;
}

/** "My Services" for providers that aren't dealerships. */
export function ContractorServicesInline({
  capabilities,
  profile,
  stripeConnect,
  openRequest,
  onSaved,
  openBusiness,
}: ContractorServicesInlineProps) {
  // Each application runs under its service's name. `isRunning(service)` can therefore show
  // loading on the pressed row, while `busy` disables both.
  const actions = usePageActions(onSaved);
  // A provider may have no profile yet, in which case the fields start empty.
  const form = useForm({
    initialValues: {
      businessName: profile?.businessName ?? '',
      phone: profile?.phone ?? '',
      serviceArea: profile?.serviceArea ?? '',
    },
    order: ['businessName', 'phone', 'serviceArea'],
  });

  // These fields are only saved with an application, so they are locked if the business can't apply for
  // anything.
  const editable = services.some(({ service }) => mayApply(findCapability(capabilities, service)));

  // Applies for one service with the current values of the shared form, then opens the declaration
  // for the application that the server returned.
  async function apply(service: SetupService) {
    const businessName = form.values.businessName.trim();
    // The business name is required for either service, and nothing is sent without it.
    if (!businessName) return actions.setError('Enter your business or trading name.');
    // `run` reports whether the action succeeded, not what the server replied, so `send` leaves
    // the ID here. It is read only after a success, when `send` has assigned it.
    let id = '';
    const send = async () => {
      // Blank optional fields become `undefined`, so they count as not given rather than as empty
      // text.
      const reply = await applyAsContractor({
        serviceType: service,
        businessName,
        phone: form.values.phone.trim() || undefined,
        serviceArea: form.values.serviceArea.trim() || undefined,
      });
      const errorMessage =
        'Service setup returned a different application. No changes were made to navigation.';
      // Checks the reply inside the action, so if this throws, the action fails and `openBusiness`
      // isn't called. The ID must belong to the service that was applied for.
      id = requireApplicationId(reply, service, errorMessage);
    };
    const isDone = await actions.run(service, send, {
      successMessage: 'Service application saved. Complete business declaration and working areas below.',
      errorMessage: 'Unable to apply for service.',
    });
    // Uses the ID from the reply, so this doesn't depend on `capabilities` already containing the
    // new application.
    if (isDone) openBusiness(id);
  }

  return (
    <SetupSection
      startsOpen
      title="My Services"
      subtitle="Choose delivery, collection & recovery, inspection, or both under one account. Insurance for each chosen service is verified separately; no second registration."
      openRequest={openRequest}
    >
      {() => (
        <>
          <FormLockContext value={actions.busy}>
            <FormField
              {...form.getFieldProps('businessName')}
              label="Trading name"
              aria-label="Provider trading name"
              placeholder="Business or trading name"
              maxLength={120}
              editable={editable}
            />
            <FormField
              {...form.getFieldProps('phone')}
              label="Phone"
              aria-label="Provider phone"
              placeholder="Business phone"
              keyboardType="phone-pad"
              maxLength={30}
              editable={editable}
            />
            <FormField
              {...form.getFieldProps('serviceArea')}
              label="Coverage description (optional)"
              aria-label="Provider coverage description"
              placeholder="Service area"
              maxLength={200}
              multiline
              editable={editable}
            />
          </FormLockContext>
          <AppText kind="note">
            Delivery, collection & recovery need Motor Trade and Public Liability Insurance; inspections need
            Public Liability Insurance only. Use Job Preferences below to change your work areas.
          </AppText>
          {services.map(({ service, title }) => {
            // Is `undefined` if the provider has no application for this service, which also tells
            // `ApplyButton` whether this would be a repeated one.
            const capability = findCapability(capabilities, service);
            // The order of the cases matters. A service that can be applied for gets the button,
            // even if it has an earlier application. Otherwise a suspended one gets its own note,
            // and other existing applications get their next step, which also depends on the
            // Stripe state.
            return (
              <ServiceRow
                key={service}
                heading={<AppText kind="cardTitle">{title}</AppText>}
                badge={contractorServiceBadge(capability)}
                capability={capability}
              >
                {mayApply(capability) ? (
                  <ApplyButton
                    title={title}
                    isAgain={capability !== undefined}
                    loading={actions.isRunning(service)}
                    disabled={actions.busy}
                    onPress={() => apply(service)}
                  />
                ) : capability?.status === 'SUSPENDED' ? (
                  <SuspendedNote />
                ) : capability ? (
                  <AppText kind="note">{contractorNextStep(capability, stripeConnect)}</AppText>
                ) : null}
              </ServiceRow>
            );
          })}
          <ActionResult {...actions} />
        </>
      )}
    </SetupSection>
  );
}
