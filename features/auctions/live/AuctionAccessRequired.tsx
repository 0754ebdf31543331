import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { openSignIn } from '@/navigation/gates/openSignIn';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { Button } from '@/ui/Button';
import { EmptyState } from '@/ui/EmptyState';
import { FormScrollView } from '@/ui/FormScrollView';
import { PageHeading } from '@/ui/PageHeading';

const DEALERS_ONLY = 'Live vehicle auctions are available only to verified, KYC-approved motor dealers.';

export function AuctionAccessRequired() {
  const navigation = useNavigation();
  const paddingBottom = usePageBottomPadding();
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  const isSignedIn = useAuthStore(({ isAuthenticated }) => isAuthenticated);

  const signIn = () => openSignIn(navigation, 'Login', { name: 'Tabs', params: { screen: 'Live' } });
  const nextStep = isDealer
    ? { label: 'Complete Verification', onPress: () => navigation.navigate('DealerKYC') }
    : isSignedIn
      ? { label: 'Become a Dealer', onPress: () => navigation.navigate('DealerOnboarding') }
      : { label: 'Dealer Sign In', onPress: signIn };

  return (
    <FormScrollView contentContainerStyle={[styles.page, { paddingBottom }]}>
      <PageHeading eyebrow="VERIFIED DEALERS" title="Live Auctions" />
      <EmptyState
        accent
        icon="shield-checkmark-outline"
        title="Verified Dealer Access Required"
        subtitle={`${DEALERS_ONLY} ${
          isDealer
            ? 'Finish your business verification to start bidding.'
            : 'Selling your own car? Auction listings are FREE.'
        }`}
        ctaLabel={nextStep.label}
        onCtaPress={nextStep.onPress}
      />
      <Button
        fullWidth
        variant="outline"
        label="Browse Retail Listings"
        onPress={() => navigation.navigate('Tabs', { screen: 'Search' })}
      />
      {isDealer ? null : (
        <Button
          fullWidth
          variant="outline"
          label="Sell My Car at Auction (FREE)"
          onPress={() => navigation.navigate('SellLanding')}
        />
      )}
    </FormScrollView>
  );
}

const styles = StyleSheet.create({ page: { flexGrow: 1, gap: 12, padding: 20 } });
