import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { fullName } from '@/core/accountMapping';
import { useAuthStore } from '@/core/authStore';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { buildAttentionItems } from '@/data/dashboard/attentionItems';
import { getUnifiedDashboard } from '@/data/dashboard/dashboardApi';
import { useDealerAccess } from '@/data/dealerAccess';
import { AttentionPanel } from '@/navigation/dashboard/AttentionPanel';
import { DashboardCards } from '@/navigation/dashboard/DashboardCards';
import { DashboardPage } from '@/navigation/dashboard/DashboardPage';
import { dashboardStyles } from '@/navigation/dashboard/dashboardStyles';
import { settleChecks, useAccountCheck } from '@/navigation/dashboard/useAccountCheck';
import { Button } from '@/ui/Button';
import { Colors, palettes } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { FontFamily, Radius, Type } from '@/ui/tokens';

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

  return (
    <DashboardPage isChecking={!result} onRefresh={() => (error ? refresh(true) : again())}>
      <View style={dashboardStyles.section}>
        <View style={styles.hero}>
          <Ionicons name="business-outline" size={28} color={Colors.onAccent} />
          <Text role="heading" style={styles.title}>
            DEALER COMMAND CENTRE
          </Text>
          <Text style={styles.greeting}>
            {`RUN YOUR DEALERSHIP FROM ONE PLACE, ${(name || 'Dealer').toUpperCase()}`}
          </Text>
          {access?.isVerified && (
            <View style={styles.verified}>
              <Ionicons name="shield-checkmark-outline" size={16} color={verifiedInk} />
              <Text style={styles.verifiedLabel}>VERIFIED DEALER</Text>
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
          result?.failed &&
          'Some checks failed. The list below may be incomplete; your offers, auctions and messages remain available from the dashboard cards.'
        }
        onRetry={again}
      />
      <DashboardCards mode="dealer" />
    </DashboardPage>
  );
}

// The hero is dark in both themes.
const verifiedInk = palettes.dark.warningLight;

const styles = StyleSheet.create({
  hero: { gap: 8, padding: 20, borderRadius: Radius.card, backgroundColor: Colors.brandSlate },
  title: { color: Colors.onAccent, fontFamily: FontFamily.extraBold, fontSize: Type.h3 },
  greeting: { color: Colors.onAccent, fontFamily: FontFamily.medium, fontSize: Type.label, lineHeight: 20 },
  verified: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 4 },
  verifiedLabel: { color: verifiedInk, fontFamily: FontFamily.bodyBold, fontSize: Type.caption },
});
