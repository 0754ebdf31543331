/*
 * Offers to turn the user's account into a Partner Account and then takes them to the partner
 * dashboard. Both steps form one action, so the button stays busy until the second has finished
 * and either failure shows in the same banner.
 */
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { continueAsDealer } from '@/data/dealership/continueAsDealer';
import { elevateToPartner } from '@/data/services/servicesApi';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { ErrorBanner } from '@/ui/ErrorBanner';

/**
 * `hasBusiness` changes only the wording. Both variants run the same steps when pressed.
 */
export function PartnerAccountCard({ hasBusiness }: { hasBusiness: boolean }) {
  const creating = useAction({ fallbackMessage: 'Could not create your Partner Account.' });
  const create = () =>
    creating.run(async () => {
      // Must come first: if it fails, the user isn't sent on to the dashboard as a dealer.
      await elevateToPartner();
      await continueAsDealer({ name: 'PartnerDashboard' });
    });
  return (
    <Card padded style={styles.card}>
      <AppText kind="section">
        {hasBusiness ? 'Continue your existing business setup' : 'Create a Partner Account'}
      </AppText>
      <AppText>
        One business account lets you add Vehicle Dealer, Delivery & Recovery and Vehicle Inspection services.
        Finance and warranty partnerships are managed by the Velostra team.
      </AppText>
      {creating.error ? <ErrorBanner message={creating.error} /> : null}
      <Button
        fullWidth
        label={hasBusiness ? 'Continue setup' : 'Create Partner Account'}
        loading={creating.busy}
        onPress={create}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 16 } });
