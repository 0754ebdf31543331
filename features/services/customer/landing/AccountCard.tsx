import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SideBySide } from '@/ui/SideBySide';
import { Words } from '@/ui/Words';
import { businessWay, isOffered, type Offer } from './landingRules';

/** What a member has at the services exchange already. */
export function AccountCard({ offer }: { offer: Offer }) {
  const navigation = useNavigation();
  const { isProvider } = useAuthStore(businessWay);
  const ways: [label: string, open: () => void, isShown?: boolean][] = [
    ['My service requests', () => navigation.navigate('CustomerServiceJobs')],
    ['My warranties', () => navigation.navigate('WarrantyOrders')],
    [
      'Request transport',
      () => navigation.navigate('CreateServiceJob', { serviceType: 'DELIVERY' }),
      isOffered(offer, 'DELIVERY'),
    ],
    [
      'Request inspection',
      () => navigation.navigate('CreateServiceJob', { serviceType: 'INSPECTION' }),
      isOffered(offer, 'INSPECTION'),
    ],
    ['Provider Dashboard', () => navigation.navigate('ProviderOverview'), isProvider === true],
  ];
  return (
    <Card padded style={styles.card}>
      <Words kind="cardTitle">Your Brevanta account</Words>
      <Words>View your service requests, quotes, completed work and warranty orders.</Words>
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
