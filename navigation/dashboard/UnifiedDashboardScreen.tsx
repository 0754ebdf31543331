/*
 * Collects what is waiting for the user from several requests and shows it above the personal
 * shortcuts. Permissions come first: the account check starts once they are known, and they decide
 * which requests it makes. Its result goes through `buildUserAttentionItems` to the panel, with
 * the live message count put in. Until there is a result, the panel shows that it is checking;
 * pull-to-refresh and the panel's retry both run the same check again.
 */
import { StyleSheet, View } from 'react-native';
import { settleAll } from '@/core/loading/settleAll';
import { serverNow } from '@/core/requests/serverClock';
import { useAccountCheck } from '@/core/session/useAccountCheck';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import { useUnreadMessageCount } from '@/data/chat/ChatProvider';
import { buildUserAttentionItems } from '@/data/dashboard/attentionItems';
import { getUnifiedDashboard } from '@/data/dashboard/dashboardApi';
import { getReceivedDeliveryRequests } from '@/data/deliveries/deliveryRequestsApi';
import { getMySaleCancellations } from '@/data/sales/saleCancellationApi';
import {
  type DealershipPermissions,
  useDealershipPermissions,
} from '@/navigation/gates/useDealershipPermissions';
import { AppText } from '@/ui/AppText';
import { AttentionPanel } from './AttentionPanel';
import { DashboardCards } from './DashboardCards';
import { DashboardPage } from './DashboardPage';

type Permissions = Pick<DealershipPermissions, 'mayManageInventory' | 'mayManageOffers'>;

/** Leaves out the auctions, offers and delivery requests that the user has no permission for. */
async function checkAccount({ mayManageInventory, mayManageOffers }: Permissions) {
  // The requests start together, and one that fails doesn't discard the others. A part that the
  // user may not see is a plain empty array, so it needs no request and can't count as failed.
  const { results, failed } = await settleAll({
    summary: getUnifiedDashboard(),
    auctions: mayManageInventory ? fetchAllMyAuctions('list') : [],
    deliveries: mayManageOffers ? getReceivedDeliveryRequests() : [],
    cancellations: getMySaleCancellations(),
  });
  // A failed request leaves its result undefined. The defaults turn that into empty lists, and
  // `failed` tells the panel that they may be incomplete.
  const { summary, auctions = [], deliveries = [], cancellations = [] } = results;
  // The summary is loaded in any case, because it also has the unread messages. Without the
  // permission, only its offer counts are dropped and become 0.
  const offers = mayManageOffers ? summary : undefined;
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
/**
 * Added to the subtitle for staff only.
 */
const staffNote = 'Anything you buy or sell here is for your dealership, not for you.';

/** The dashboard of private buyers and sellers. Members of a dealership can open it too. */
export function UnifiedDashboardScreen() {
  const { isChecking, isStaff, mayManageInventory, mayManageOffers } = useDealershipPermissions();
  const permissions: Permissions = { mayManageInventory, mayManageOffers };
  // The permissions object is new on each render, so the key is its text, which stays equal as
  // long as both values do.
  const { result, recheck } = useAccountCheck(() => checkAccount(permissions), {
    key: JSON.stringify(permissions),
    enabled: !isChecking,
  });
  // The live count, because messages may arrive or be read while the screen is open.
  const unreadMessages = useUnreadMessageCount() ?? result?.checks.unreadMessages ?? 0;
  // `unreadMessages` comes after the spread, so it replaces the count from the check. A live count
  // of 0 is kept too, because `??` falls back only on null or undefined.
  return (
    <DashboardPage isChecking={!result} onRefresh={recheck}>
      <View style={styles.heading}>
        <AppText kind="pageTitle" style={styles.title}>
          My Dashboard
        </AppText>
        <AppText>{isStaff ? `${subtitle} ${staffNote}` : subtitle}</AppText>
      </View>
      <AttentionPanel
        items={result && buildUserAttentionItems({ ...result.checks, unreadMessages })}
        error={
          result?.failed &&
          'Some checks failed. This list may be incomplete. Open your offers, auctions or messages to check them directly.'
        }
        onRetry={recheck}
      />
      <DashboardCards mode="personal" />
    </DashboardPage>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 4 },
  title: { textTransform: 'uppercase' },
});

/**
 * The same component under a second name, so a change to it affects both.
 */
export { UnifiedDashboardScreen as BuyerDashboardScreen };
