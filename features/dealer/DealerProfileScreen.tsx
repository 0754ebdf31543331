import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { fullName } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { settleChecks, useAccountCheck } from '@/core/session/useAccountCheck';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { buildAttentionItems } from '@/data/dashboard/attentionItems';
import { getUnifiedDashboard } from '@/data/dashboard/dashboardApi';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { AttentionPanel } from '@/navigation/dashboard/AttentionPanel';
import { DashboardCards } from '@/navigation/dashboard/DashboardCards';
import { DashboardPage } from '@/navigation/dashboard/DashboardPage';
import { Button } from '@/ui/Button';
import { Colors, palettes } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

interface Rights {
  canManageInventory: boolean;
  canManageOffers: boolean;
  canViewPurchases: boolean;
}

/** Asks only for what the member may see. */
async function checkDealership(rights: Rights) {
  const { results, failed } = await settleChecks({
    summary: getUnifiedDashboard(),
    myAuctions: rights.canManageInventory ? fetchAllMyAuctions('list') : [],
    wonAuctions: rights.canViewPurchases ? fetchAllMyAuctions('won') : [],
  });
  const { summary, myAuctions = [], wonAuctions = [] } = results;
  return {
    failed,
    items: buildAttentionItems({
      ...rights,
      now: Date.now(),
      myAuctions,
      wonAuctions,
      pendingOffers: summary?.seller.incomingOffers ?? 0,
      unreadMessages: summary?.unreadMessages ?? 0,
    }),
  };
}

/** A dealership's home, for its owner and its staff. */
export function DealerProfileScreen() {
  const navigation = useNavigation();
  const name = useAuthStore(({ user }) => fullName(user));
  const { access, loading, error, hasPermission, refresh } = useDealerAccess();
  const rights: Rights = {
    canManageInventory: hasPermission('MANAGE_INVENTORY'),
    canManageOffers: hasPermission('MANAGE_OFFERS'),
    canViewPurchases: hasPermission('VIEW_PURCHASES'),
  };
  const { result, again } = useAccountCheck(() => checkDealership(rights), {
    key: JSON.stringify(rights),
    enabled: !loading,
  });
  // Who doesn't know what the member may do doesn't know what waits for them either.
  const hasFailed = result?.failed || error !== undefined;
  const retry = () => (error ? refresh(true) : again());

  return (
    <DashboardPage isChecking={!result} onRefresh={retry}>
      <View style={styles.top}>
        <View style={styles.hero}>
          <Ionicons name="business-outline" size={28} color={Colors.onAccent} />
          <Words kind="pageTitle" style={styles.words}>
            DEALER COMMAND CENTRE
          </Words>
          <Words kind="note" style={styles.words}>
            {`RUN YOUR DEALERSHIP FROM ONE PLACE, ${(name || 'Dealer').toUpperCase()}`}
          </Words>
          {access?.isVerified && (
            <View style={styles.verified}>
              <Ionicons name="shield-checkmark-outline" size={16} color={verifiedInk} />
              <Words kind="fact" style={styles.verifiedLabel}>
                VERIFIED DEALER
              </Words>
            </View>
          )}
        </View>
        <Button
          label="Provider Dashboard"
          variant="outline"
          onPress={() => navigation.navigate('ProviderOverview')}
        />
      </View>
      <AttentionPanel
        items={result?.items}
        failure={
          hasFailed &&
          'Some checks failed. The list below may be incomplete; your offers, auctions and messages remain available from the dashboard cards.'
        }
        onRetry={retry}
      />
      <DashboardCards mode="dealer" />
    </DashboardPage>
  );
}

// The hero is dark in both themes.
const verifiedInk = palettes.dark.warningLight;

const styles = StyleSheet.create({
  top: { gap: 12 },
  hero: { gap: 8, padding: 20, borderRadius: Radius.card, backgroundColor: Colors.brandSlate },
  words: { color: Colors.onAccent },
  verified: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 4 },
  verifiedLabel: { color: verifiedInk },
});
