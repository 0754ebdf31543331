/*
 * Shows the two partner services of a business with their approval status, and lets a permitted
 * user apply for each. The rows come from the fixed `services` list rather than from
 * `capabilities`, so a service without a record still gets a row, and a record of another type
 * gets none. One `usePageActions` result serves both rows: it runs the request, marks the row that
 * is running, disables the buttons while busy and feeds the `ActionResult` below the rows.
 */
import { StyleSheet, View } from 'react-native';
import { usePageActions } from '@/core/loading/usePageActions';
import { findCapability, mayApply } from '@/data/services/capabilityRules';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { applyPartnerCapability } from '@/data/services/servicesApi';
import { ActionResult } from '@/ui/ActionResult';
import { AppText } from '@/ui/AppText';
import { Badge, type Tone } from '@/ui/Badge';
import { Button } from '@/ui/Button';

const services = [
  { serviceType: 'DELIVERY', title: 'Delivery & Recovery' },
  { serviceType: 'INSPECTION', title: 'Vehicle Inspection' },
] as const;

/**
 * Covers only some statuses. The badge shows any other status as its raw text in the `over` tone,
 * which is also the tone when there is no record.
 */
const tones: Partial<Record<string, Tone>> = { APPROVED: 'good', PENDING: 'planned', REJECTED: 'failed' };

interface ServiceApplicationsProps {
  capabilities: readonly ServiceCapability[];
  canApply: boolean;
  onApplied: () => Promise<void>;
}

export function ServiceApplications({ capabilities, canApply, onApplied }: ServiceApplicationsProps) {
  const actions = usePageActions(onApplied);

  // The service type is both the argument of the request and the key of the action. The row passes
  // the same key to `isRunning`, so a different key here would leave its button without a loading
  // state.
  const apply = ({ serviceType, title }: (typeof services)[number]) =>
    actions.run(serviceType, () => applyPartnerCapability(serviceType), {
      successMessage: `${title} application submitted for admin approval.`,
      errorMessage: 'Unable to submit the business service application.',
    });

  return (
    <>
      {services.map((service) => {
        const { serviceType, title } = service;
        const capability = findCapability(capabilities, serviceType);
        // The empty object lets a missing record be destructured, which gives the "Not applied"
        // badge and no note. `mayApply` below still receives the record itself, so it can tell
        // that there is none.
        const { status, reviewNote } = capability ?? {};
        return (
          <View key={serviceType} style={styles.service}>
            <View style={styles.heading}>
              <AppText kind="cardTitle">{title}</AppText>
              <Badge tone={(status && tones[status]) ?? 'over'}>{status ?? 'Not applied'}</Badge>
            </View>
            <AppText kind="note">Business-level approval required before staff can see these jobs.</AppText>
            {reviewNote ? <AppText kind="note">{`Admin note: ${reviewNote}`}</AppText> : null}
            {canApply && mayApply(capability) ? (
              <Button
                label="Apply for approval"
                accessibilityLabel={`Apply for approval: ${title}`}
                variant="outline"
                loading={actions.isRunning(serviceType)}
                disabled={actions.busy}
                onPress={() => apply(service)}
                style={styles.apply}
              />
            ) : null}
          </View>
        );
      })}
      <ActionResult {...actions} />
    </>
  );
}

const styles = StyleSheet.create({
  service: { gap: 4 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  apply: { marginTop: 8 },
});
