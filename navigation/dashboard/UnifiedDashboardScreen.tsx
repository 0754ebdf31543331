import { Text, View } from 'react-native';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { buildUserAttentionItems } from '@/data/dashboard/attentionItems';
import { getUnifiedDashboard } from '@/data/dashboard/dashboardApi';
import { getReceivedDeliveryRequests } from '@/data/deliveryRequestsApi';
import { AttentionPanel } from './AttentionPanel';
import { DashboardCards } from './DashboardCards';
import { DashboardPage } from './DashboardPage';
import { dashboardStyles } from './dashboardStyles';
import { settleChecks, useAccountCheck } from './useAccountCheck';

async function checkAccount() {
  const { results, failed } = await settleChecks({
    summary: getUnifiedDashboard(),
    auctions: fetchAllMyAuctions('list'),
    deliveries: getReceivedDeliveryRequests(),
  });
  const { summary, auctions = [], deliveries = [] } = results;
  return {
    failed,
    items: buildUserAttentionItems({
      now: Date.now(),
      myAuctions: auctions,
      incomingOffers: summary?.seller.incomingOffers ?? 0,
      counterOffersAwaitingMe: summary?.buyer.counteredOffersPending ?? 0,
      pendingDeliveryRequests: deliveries.filter(({ status }) => status === 'PENDING').length,
      unreadMessages: summary?.unreadMessages ?? 0,
    }),
  };
}

/** A private person's dashboard, for buying and selling alike. */
export function UnifiedDashboardScreen() {
  const { result, again } = useAccountCheck(checkAccount);
  return (
    <DashboardPage isChecking={!result} onRefresh={again}>
      <View style={dashboardStyles.section}>
        <View>
          <Text role="heading" style={[dashboardStyles.title, dashboardStyles.capitals]}>
            My Dashboard
          </Text>
          <Text style={dashboardStyles.hint}>
            Everything you need to buy, sell and manage your cars in one place.
          </Text>
        </View>
      </View>
      <AttentionPanel
        items={result?.items}
        failure={
          result?.failed &&
          'Some checks failed. This list may be incomplete. Open your offers, auctions or messages to check them directly.'
        }
        onRetry={again}
      />
      <DashboardCards mode="personal" />
    </DashboardPage>
  );
}

export { UnifiedDashboardScreen as BuyerDashboardScreen };
