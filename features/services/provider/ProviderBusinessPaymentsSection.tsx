/*
 * Groups the declaration for each service, the payout setup and, for dealerships, the business
 * profile in one section. A request to open the section for a certain service arrives in the
 * `ServiceSelection` props. These go to `ServicePanels`, while `openRequest` also goes to the
 * section itself, so the section and the right panel can respond together.
 */
import type { ServiceCapability } from '@/data/services/serviceRecords';
import type { PartnerProfile } from '@/data/services/servicesApi';
import { BusinessPayouts } from './BusinessPayouts';
import { BusinessProfile } from './BusinessProfile';
import { ServiceDeclaration } from './ServiceDeclaration';
import { ServicePanels, type ServiceSelection } from './ServicePanels';
import { SetupPart, SetupSection } from './SetupSection';

interface ProviderBusinessPaymentsSectionProps extends ServiceSelection {
  capabilities: readonly ServiceCapability[];
  /** Set for dealerships, which edit their business profile here. */
  dealer?: NonNullable<PartnerProfile['dealerProfile']>;
  /**
   * Passed to `BusinessPayouts` as `isComplete`. This section doesn't work it out itself.
   */
  stripeComplete: boolean;
  onSaved: () => Promise<void>;
  /**
   * Used only with `dealer`, since just `BusinessProfile` receives it.
   */
  onVerifyDealer: () => void;
}

/**
 * `request` gathers the props not named here, which are those of `ServiceSelection`. A prop added
 * to this component must be named in the list, or it is spread into `ServicePanels` as well.
 */
export const ProviderBusinessPaymentsSection = ({
  capabilities,
  dealer,
  stripeComplete,
  onSaved,
  onVerifyDealer,
  ...request
}: ProviderBusinessPaymentsSectionProps) => (
  <SetupSection
    title="Business & Payments"
    subtitle="Manage declarations and business payouts without leaving Brevanta."
    openRequest={request.openRequest}
  >
    {(isOpen) => (
      <>
        {dealer ? (
          <BusinessProfile dealer={dealer} onSaved={onSaved} onVerifyDealer={onVerifyDealer} />
        ) : null}
        <SetupPart
          title="Service declaration"
          text="Confirm the business responsible for each service. Your existing declarations are reused."
        >
          <ServicePanels
            {...request}
            capabilities={capabilities}
            isOpen={isOpen}
            deliveryLabel="Delivery & recovery"
            getMissingText={() => 'Add this service in My Services before submitting its declaration.'}
          >
            {(capability, isShown) => (
              <ServiceDeclaration
                capability={capability}
                dealer={dealer}
                isShown={isShown}
                onSaved={onSaved}
              />
            )}
          </ServicePanels>
        </SetupPart>
        <BusinessPayouts isComplete={stripeComplete} />
      </>
    )}
  </SetupSection>
);
