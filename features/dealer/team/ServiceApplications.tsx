import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { applyPartnerCapability } from '@/data/services/servicesApi';
import { Badge, type Tone } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';

const services = [
  { serviceType: 'DELIVERY', title: 'Delivery & Recovery' },
  { serviceType: 'INSPECTION', title: 'Vehicle Inspection' },
] as const;

const tones: Partial<Record<string, Tone>> = { APPROVED: 'good', PENDING: 'planned', REJECTED: 'failed' };
/** With these there is nothing to apply for. */
const SETTLED = ['APPROVED', 'PENDING', 'SUSPENDED'];

interface ServiceApplicationsProps {
  capabilities: readonly ServiceCapability[];
  canApply: boolean;
  onApplied: () => Promise<void>;
}

/** Which services the business may provide, and the way to ask for them. */
export function ServiceApplications({ capabilities, canApply, onApplied }: ServiceApplicationsProps) {
  const [notice, setNotice] = useState<string | null>(null);
  const applying = useAction({ failure: 'Unable to submit the business service application.' });

  const apply = ({ serviceType, title }: (typeof services)[number]) => {
    setNotice(null);
    void applying.run(async () => {
      await applyPartnerCapability(serviceType);
      setNotice(`${title} application submitted for admin approval.`);
      await onApplied();
    }, serviceType);
  };

  return (
    <>
      {services.map((service) => {
        const { serviceType, title } = service;
        const { status, reviewNote } =
          capabilities.find((capability) => capability.serviceType === serviceType) ?? {};
        return (
          <View key={serviceType} style={styles.service}>
            <View style={styles.heading}>
              <Words kind="cardTitle">{title}</Words>
              <Badge tone={(status && tones[status]) ?? 'over'}>{status ?? 'Not applied'}</Badge>
            </View>
            <Words kind="note">Business-level approval required before staff can see these jobs.</Words>
            {reviewNote ? <Words kind="note">{`Admin note: ${reviewNote}`}</Words> : null}
            {canApply && !(status && SETTLED.includes(status)) ? (
              <Button
                label="Apply for approval"
                accessibilityLabel={`Apply for approval: ${title}`}
                variant="outline"
                loading={applying.isBusy(serviceType)}
                disabled={applying.busy}
                onPress={() => apply(service)}
                style={styles.apply}
              />
            ) : null}
          </View>
        );
      })}
      {notice ? <StateNote urgent tone="planned" icon="paper-plane-outline" text={notice} /> : null}
      {applying.error ? <ErrorBanner message={applying.error} /> : null}
    </>
  );
}

const styles = StyleSheet.create({
  service: { gap: 4 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  apply: { marginTop: 8 },
});
