import { StyleSheet, View } from 'react-native';
import { serverNow } from '@/core/requests/serverClock';
import { settleAll, useAccountCheck } from '@/core/session/useAccountCheck';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { useUnreadMessageCount } from '@/data/chat/ChatProvider';
import { buildUserAttentionItems } from '@/data/dashboard/attentionItems';
import { getUnifiedDashboard } from '@/data/dashboard/dashboardApi';
import { getReceivedDeliveryRequests } from '@/data/deliveries/deliveryRequestsApi';
import { getMySaleCancellations } from '@/data/sales/saleCancellationApi';
import { type DealershipRights, useDealershipRights } from '@/navigation/gates/useDealershipRights';
import { AppText } from '@/ui/AppText';
import { AttentionPanel } from './AttentionPanel';
import { DashboardCards } from './DashboardCards';
import { DashboardPage } from './DashboardPage';

type Permissions = Pick<DealershipRights, 'mayManage' | 'mayAnswerOffers'>;

/** Asks only for what the person may see, and tells only of what they may do. */
async function checkAccount({ mayManage, mayAnswerOffers }: Permissions) {
  const { results, failed } = await settleAll({
    summary: getUnifiedDashboard(),
    auctions: mayManage ? fetchAllMyAuctions('list') : [],
    deliveries: mayAnswerOffers ? getReceivedDeliveryRequests() : [],
    cancellations: getMySaleCancellations(),
  });
  const { summary, auctions = [], deliveries = [], cancellations = [] } = results;
  const offers = mayAnswerOffers ? summary : undefined;
  return {
    failed,
    checks: {
      now: serverNow(),
      cancellations,
      myAuctions: auctions,
      incomingOffers: offers?.seller.incomingOffers ?? 0,
      counterOffersAwaitingMe: offers?.buyer.counteredOffersPending ?? 0,
      pendingDeliveryRequests: deliveries.filter(({ status }) => status === 'PENDING').length,
      unreadMessages: summary?.unreadMessages ?? 0,
    },
  };
}

const subtitle = 'Everything you need to buy, sell and manage your cars in one place.';
const staffNote = 'Anything you buy or sell here is for your dealership, not for you.';

/** A private person's dashboard, for buying and selling alike. Members of a dealership can choose this view, too. */
export function UnifiedDashboardScreen() {
  const { isChecking, isStaff, mayManage, mayAnswerOffers } = useDealershipRights();
  const permissions: Permissions = { mayManage, mayAnswerOffers };
  const { result, again } = useAccountCheck(() => checkAccount(permissions), {
    key: JSON.stringify(permissions),
    enabled: !isChecking,
  });
  // Messages that come or are read while the page is open count, too.
  const unreadMessages = useUnreadMessageCount() ?? result?.checks.unreadMessages ?? 0;
  return (
    <DashboardPage isChecking={!result} onRefresh={again}>
      <View style={styles.heading}>
        <AppText kind="pageTitle" style={styles.title}>
          My Dashboard
        </AppText>
        <AppText>{isStaff ? `${subtitle} ${staffNote}` : subtitle}</AppText>
      </View>
      <AttentionPanel
        items={result && buildUserAttentionItems({ ...result.checks, unreadMessages })}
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

const styles = StyleSheet.create({
  heading: { gap: 4 },
  title: { textTransform: 'uppercase' },
});

export { UnifiedDashboardScreen as BuyerDashboardScreen };
