/*
 * Builds the account shortcuts from availability and the viewer's business link, then renders the
 * visible ones as outline buttons. Labels double as React keys, so two shortcuts must not share
 * one.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { SideBySide } from '@/ui/SideBySide';
import { type AvailabilityState, getBusinessLink, isServiceAvailable } from './landingRules';

export function AccountLinks({ availabilityState }: { availabilityState: AvailabilityState }) {
  const navigation = useNavigation();
  // The selector returns shared constant objects, so an unrelated store change yields the same
  // reference.
  const { isProvider } = useAuthStore(getBusinessLink);
  // For a member whose availability hasn't loaded, `isServiceAvailable` is false and both request
  // shortcuts stay hidden, which leaves two buttons, or three for a provider. A guest gets both at
  // once. The provider flag is compared with `true` because the filter would turn undefined into
  // shown.
  const links: [label: string, open: () => void, isShown?: boolean][] = [
    ['My service requests', () => navigation.navigate('CustomerServiceJobs')],
    ['My warranties', () => navigation.navigate('WarrantyOrders')],
    [
      'Request transport',
      () => navigation.navigate('CreateServiceJob', { serviceType: 'DELIVERY' }),
      isServiceAvailable(availabilityState, 'DELIVERY'),
    ],
    [
      'Request inspection',
      () => navigation.navigate('CreateServiceJob', { serviceType: 'INSPECTION' }),
      isServiceAvailable(availabilityState, 'INSPECTION'),
    ],
    ['Provider Dashboard', () => navigation.navigate('ProviderOverview'), isProvider === true],
  ];
  return (
    <Card padded style={styles.card}>
      <AppText kind="cardTitle">Your Brevanta account</AppText>
      <AppText>View your service requests, quotes, completed work and warranty orders.</AppText>
      <SideBySide minWidth={200} style={styles.links}>
        {links
          .filter(([, , isShown = true]) => isShown)
          .map(([label, open]) => (
            <Button key={label} fullWidth size="sm" variant="outline" label={label} onPress={open} />
          ))}
      </SideBySide>
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 }, links: { gap: 8 } });
