import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { settleChecks, useAccountCheck } from '@/core/session/useAccountCheck';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { useUnreadMessages } from '@/data/chat/ChatProvider';
import { buildUserAttentionItems } from '@/data/dashboard/attentionItems';
import { getUnifiedDashboard } from '@/data/dashboard/dashboardApi';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { getReceivedDeliveryRequests } from '@/data/deliveries/deliveryRequestsApi';
import { isDealerMember } from '@/navigation/gates/dealerGateRules';
import { Words } from '@/ui/Words';
import { AttentionPanel } from './AttentionPanel';
import { DashboardCards } from './DashboardCards';
import { DashboardPage } from './DashboardPage';

interface Rights {
  canManageInventory: boolean;
  canManageOffers: boolean;
}

/** Asks only for what the person may see, and tells only of what they may do. */
async function checkAccount({ canManageInventory, canManageOffers }: Rights) {
  const { results, failed } = await settleChecks({
    summary: getUnifiedDashboard(),
    auctions: canManageInventory ? fetchAllMyAuctions('list') : [],
    deliveries: canManageOffers ? getReceivedDeliveryRequests() : [],
  });
  const { summary, auctions = [], deliveries = [] } = results;
  const offers = canManageOffers ? summary : undefined;
  return {
    failed,
    checks: {
      now: Date.now(),
      myAuctions: auctions,
      incomingOffers: offers?.seller.incomingOffers ?? 0,
      counterOffersAwaitingMe: offers?.buyer.counteredOffersPending ?? 0,
      pendingDeliveryRequests: deliveries.filter(({ status }) => status === 'PENDING').length,
      unreadMessages: summary?.unreadMessages ?? 0,
    },
  };
}

/** A private person's dashboard, for buying and selling alike. Members of a dealership can choose this view, too. */
export function UnifiedDashboardScreen() {
  const isDealer = useAuthStore(isDealerMember);
  const { loading, error, hasPermission, refresh } = useDealerAccess(isDealer);
  const rights: Rights = {
    canManageInventory: !isDealer || hasPermission('MANAGE_INVENTORY'),
    canManageOffers: !isDealer || hasPermission('MANAGE_OFFERS'),
  };
  const { result, again } = useAccountCheck(() => checkAccount(rights), {
    key: JSON.stringify(rights),
    enabled: !loading,
  });
  const retry = () => void (error ? refresh(true) : again());
  // Messages that come or are read while the page is open count, too.
  const unreadMessages = useUnreadMessages() ?? result?.checks.unreadMessages ?? 0;
  return (
    <DashboardPage isChecking={!result} onRefresh={retry}>
      <View style={styles.heading}>
        <Words kind="pageTitle" style={styles.title}>
          My Dashboard
        </Words>
        <Words>Everything you need to buy, sell and manage your cars in one place.</Words>
      </View>
      <AttentionPanel
        items={result && buildUserAttentionItems({ ...result.checks, unreadMessages })}
        failure={
          (result?.failed || error) &&
          'Some checks failed. This list may be incomplete. Open your offers, auctions or messages to check them directly.'
        }
        onRetry={retry}
      />
      <DashboardCards mode="personal" />
    </DashboardPage>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4 },
  title: { textTransform: 'uppercase' },
});

export { UnifiedDashboardScreen as BuyerDashboardScreen };
