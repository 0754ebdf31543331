import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { capabilityFor } from '@/data/services/capabilityRules';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import type { SetupService } from './setupRules';

/** How the page leads to one of the services. */
export interface ServiceSelection {
  /** Rises with each request. */
  openRequest?: number;
  selectedCapabilityId?: string;
}

interface ServicePanelsProps extends ServiceSelection {
  capabilities: readonly ServiceCapability[];
  isOpen: boolean;
  /** What the delivery service is called here. */
  deliveryLabel: string;
  /** Said of a service for which the business hasn't applied. */
  missing: (service: SetupService) => string;
  children: (capability: ServiceCapability, isShown: boolean) => ReactNode;
}

/** One panel for each service, of which one shows. What has been typed for the other stays there. */
export function ServicePanels({
  capabilities,
  isOpen,
  deliveryLabel,
  missing,
  openRequest = 0,
  selectedCapabilityId,
  children,
}: ServicePanelsProps) {
  const [chosen, setChosen] = useState<SetupService>('DELIVERY');
  const [answered, setAnswered] = useState({ openRequest: 0, id: '' });
  const asked = capabilities.find(({ id }) => id === selectedCapabilityId);
  // A request for one section shows its service in the others, too.
  if (asked && (openRequest > answered.openRequest || asked.id !== answered.id)) {
    setAnswered({ openRequest, id: asked.id });
    if (asked.serviceType === 'DELIVERY' || asked.serviceType === 'INSPECTION') setChosen(asked.serviceType);
  }
  return (
    <>
      <ChoiceChips
        label="Service"
        options={[
          { value: 'DELIVERY', label: deliveryLabel },
          { value: 'INSPECTION', label: 'Inspection' },
        ]}
        chosen={chosen}
        onPress={setChosen}
      />
      {(['DELIVERY', 'INSPECTION'] as const).map((service) => {
        const capability = capabilityFor(capabilities, service);
        const isChosen = service === chosen;
        return (
          <View key={capability?.id ?? service} style={isChosen ? styles.panel : styles.hidden}>
            {capability ? (
              children(capability, isOpen && isChosen)
            ) : (
              <AppText kind="note">{missing(service)}</AppText>
            )}
          </View>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({ panel: { gap: 16 }, hidden: { display: 'none' } });
