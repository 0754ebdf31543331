import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { findCapability } from '@/data/services/capabilityRules';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import type { SetupService } from './setupRules';

/** Lets the page open a section with a service selected. */
export interface ServiceSelection {
  /** Each time this number increases, the service of `selectedCapabilityId` is selected. */
  openRequest?: number;
  selectedCapabilityId?: string;
}

interface ServicePanelsProps extends ServiceSelection {
  capabilities: readonly ServiceCapability[];
  isOpen: boolean;
  deliveryLabel: string;
  /** Returns the text for a service that the business hasn't applied for. */
  getMissingText: (service: SetupService) => string;
  children: (capability: ServiceCapability, isShown: boolean) => ReactNode;
}

/** Shows one service at a time. The other one stays mounted, so that its form keeps its values. */
export function ServicePanels({
  capabilities,
  isOpen,
  deliveryLabel,
  getMissingText,
  openRequest = 0,
  selectedCapabilityId,
  children,
}: ServicePanelsProps) {
  const [selected, setSelected] = useState<SetupService>('DELIVERY');
  const [handledRequest, setHandledRequest] = useState({ openRequest: 0, id: '' });
  const requested = capabilities.find(({ id }) => id === selectedCapabilityId);
  // A request to open another section also sets `selectedCapabilityId`. Select its service here, too.
  if (requested && (openRequest > handledRequest.openRequest || requested.id !== handledRequest.id)) {
    setHandledRequest({ openRequest, id: requested.id });
    if (requested.serviceType === 'DELIVERY' || requested.serviceType === 'INSPECTION')
      setSelected(requested.serviceType);
  }
  return (
    <>
      <ChoiceChips
        label="Service"
        options={[
          { value: 'DELIVERY', label: deliveryLabel },
          { value: 'INSPECTION', label: 'Inspection' },
        ]}
        chosen={selected}
        onPress={setSelected}
      />
      {(['DELIVERY', 'INSPECTION'] as const).map((service) => {
        const capability = findCapability(capabilities, service);
        const isSelected = service === selected;
        return (
          <View key={capability?.id ?? service} style={isSelected ? styles.panel : styles.hidden}>
            {capability ? (
              children(capability, isOpen && isSelected)
            ) : (
              <AppText kind="note">{getMissingText(service)}</AppText>
            )}
          </View>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({ panel: { gap: 16 }, hidden: { display: 'none' } });
