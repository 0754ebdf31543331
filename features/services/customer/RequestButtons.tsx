/*
 * Offers buttons that start a new transport or inspection request, each opening the same form with
 * its service type preselected.
 */
import { useNavigation } from '@react-navigation/native';
import type { ServiceSettings } from '@/data/services/serviceRecords';
import { Button } from '@/ui/Button';
import { SideBySide } from '@/ui/SideBySide';

export function RequestButtons({ availability }: Pick<ServiceSettings, 'availability'>) {
  const navigation = useNavigation();
  // Only an explicit `false` hides a button below. Availability that is missing, or lacks one of
  // the services, leaves that button visible, so customers aren't shut out while the settings are
  // unknown.
  const { DELIVERY, INSPECTION } = availability ?? {};
  return (
    <SideBySide minWidth={150}>
      {DELIVERY === false ? null : (
        <Button
          size="sm"
          label="Request transport"
          onPress={() => navigation.navigate('CreateServiceJob', { serviceType: 'DELIVERY' })}
        />
      )}
      {INSPECTION === false ? null : (
        <Button
          size="sm"
          variant="outline"
          label="Request inspection"
          onPress={() => navigation.navigate('CreateServiceJob', { serviceType: 'INSPECTION' })}
        />
      )}
    </SideBySide>
  );
}
