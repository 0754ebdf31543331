/*
 * Offers an inspection quote for a vehicle and passes its details on to the form for a new service
 * job. The service settings are loaded only if the sale status and the session both allow the
 * card, and the card stays hidden until they are there. A press checks the account once more
 * before it navigates.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import type { CarListing } from '@/data/listings/carListing';
import { getServiceSettings } from '@/data/services/servicesApi';
import { requireAccount } from '@/navigation/gates/requireAccount';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';

/** Only shown to signed-in users, for vehicles on retail sale, and if inspections are offered. */
export function RequestInspectionCard({ vehicle }: { vehicle: CarListing }) {
  const navigation = useNavigation();
  const { id, make, model, year, vrm } = vehicle;
  // Auction listings are left out even while they are active.
  const isForSale = vehicle.status === 'ACTIVE' && vehicle.listingType !== 'AUCTION';
  const isSignedIn = Boolean(useAuthStore(selectCurrentUserId));
  // The hook is called for all vehicles and switched off through `enabled`, because hooks can't be
  // placed after the return below.
  const settings = useLoad(getServiceSettings, { on: 'mount', enabled: isForSale && isSignedIn });
  // Only an explicit false hides the card once the settings are loaded. Settings without
  // `availability`, or without an INSPECTION entry, count as offered.
  if (!isForSale || !settings.data || settings.data.availability?.INSPECTION === false) return null;

  function requestInspection() {
    if (!requireAccount()) return;
    // The form gets a copy of the details it needs, with null for the registration or year turned
    // into undefined.
    navigation.navigate('CreateServiceJob', {
      serviceType: 'INSPECTION',
      purchase: {
        listingId: id,
        title: `${make} ${model}`,
        registration: vrm ?? undefined,
        make,
        model,
        year: year ?? undefined,
      },
    });
  }

  return (
    <Card padded style={styles.card}>
      <AppText kind="cardTitle">Independent vehicle inspection</AppText>
      <AppText kind="note">
        Compare quotes for this vehicle before buying. Inspection is a separate paid service.
      </AppText>
      <Button
        fullWidth
        size="sm"
        variant="outline"
        label="Request inspection"
        onPress={requestInspection}
        style={styles.action}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 4 }, action: { marginTop: 8 } });
