/*
 * Renders a card of shortcuts to a customer's service requests, warranties and request forms. Each
 * shortcut is a tuple of label, navigation callback and optional visibility flag, which is
 * filtered first and then mapped to a button. Service availability decides the two request
 * shortcuts, and the signed-in account decides the provider one.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SideBySide } from '@/ui/SideBySide';
import { getBusinessLink, isServiceAvailable, type Offer } from './landingRules';

/** What a member has at the services exchange already. */
export function AccountCard({ offer }: { offer: Offer }) {
  const navigation = useNavigation();
  // `getBusinessLink` sets `isProvider` on the partner link alone, so it is undefined for other
  // viewers.
  const { isProvider } = useAuthStore(getBusinessLink);
  // An omitted flag counts as shown, because the filter defaults undefined to true. Hence
  // `isProvider === true`: a bare undefined would reveal the Provider Dashboard.
  const ways: [label: string, open: () => void, isShown?: boolean][] = [
    ['My service requests', () => navigation.navigate('CustomerServiceJobs')],
    ['My warranties', () => navigation.navigate('WarrantyOrders')],
    [
      'Request transport',
      () => navigation.navigate('CreateServiceJob', { serviceType: 'DELIVERY' }),
      isServiceAvailable(offer, 'DELIVERY'),
    ],
    [
      'Request inspection',
      () => navigation.navigate('CreateServiceJob', { serviceType: 'INSPECTION' }),
      isServiceAvailable(offer, 'INSPECTION'),
    ],
    ['Provider Dashboard', () => navigation.navigate('ProviderOverview'), isProvider === true],
  ];
  return (
    <Card padded style={styles.card}>
      <AppText kind="cardTitle">Your Brevanta account</AppText>
      <AppText>View your service requests, quotes, completed work and warranty orders.</AppText>
      <SideBySide least={200} style={styles.ways}>
        {ways
          .filter(([, , isShown = true]) => isShown)
          .map(([label, open]) => (
            <Button key={label} fullWidth size="sm" variant="outline" label={label} onPress={open} />
          ))}
      </SideBySide>
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 }, ways: { gap: 8 } });
