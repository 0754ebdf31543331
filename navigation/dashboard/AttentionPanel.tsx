/*
 * Shows the user's open tasks as a list of rows that each lead to the screen where the task can be
 * done. The parent runs the checks and passes in the items; the panel drops the expired ones,
 * sorts the rest and draws a row for each. A press looks up the route by the item's kind and hands
 * it to `navigateToTarget`. The only state here is the clock, which makes items disappear without
 * a new check.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { navigateToTarget, type RouteTarget } from '@/core/navigationRef';
import { useNow } from '@/core/useNow';
import type { AttentionItem, AttentionKind } from '@/data/dashboard/attentionItems';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { SectionHeading } from '@/ui/SectionHeading';
import { Radius } from '@/ui/tokens';
import { WebRefreshButton } from '@/ui/WebRefreshButton';

/**
 * The `Record` type requires an entry for each `AttentionKind`, so a new kind doesn't compile
 * until it has an icon and a route. Kinds may share a route.
 */
const kinds: Record<AttentionKind, { icon: IconName; route: keyof MainStackParamList }> = {
  verification: { icon: 'business-outline', route: 'DealerKYC' },
  cancellations: { icon: 'shield-checkmark-outline', route: 'SaleCancellations' },
  provisional: { icon: 'hammer-outline', route: 'AuctionDeepLink' },
  fee: { icon: 'receipt-outline', route: 'AuctionDeepLink' },
  offers: { icon: 'pricetag-outline', route: 'DealerOffers' },
  handovers: { icon: 'car-outline', route: 'SellerAuctions' },
  handover: { icon: 'car-outline', route: 'SellerAuctions' },
  incomingOffers: { icon: 'pricetag-outline', route: 'SellerOffers' },
  counterOffers: { icon: 'repeat-outline', route: 'BuyerOffers' },
  deliveryRequests: { icon: 'car-outline', route: 'SellerOffers' },
  messages: { icon: 'chatbubbles-outline', route: 'Messages' },
};

/**
 * The last part of `href` becomes the auction's ID: "/auctions/42" gives "42". The route itself
 * comes from the kind, not from `href`, and an item without `href` opens its screen without
 * parameters.
 */
const attentionTarget = ({ kind, href }: AttentionItem): RouteTarget => ({
  name: kinds[kind].route,
  params: href ? { auctionId: href.split('/').pop() } : undefined,
});

interface AttentionPanelProps {
  /** `undefined` while the account is being checked. */
  items?: readonly AttentionItem[];
  /** An error message, if some checks failed and items may be missing. */
  error?: string | false;
  /**
   * Used by both the refresh button in the heading and the button in the error banner.
   */
  onRetry: () => void;
}

export function AttentionPanel({ items: allItems, error, onRetry }: AttentionPanelProps) {
  const now = useNow(30_000);
  // `filter` makes a new array, so `sort` doesn't reorder the caller's items. An item goes as soon
  // as `now` reaches `expiresAt`, and one without that value stays. Items without `dueBy` count as
  // the latest possible; two of them differ by 0 and keep their order. Deadlines of none, 3, 1 and
  // none become 1, 3, none, none.
  const items = allItems
    ?.filter(({ expiresAt = Infinity }) => now < expiresAt)
    .sort(({ dueBy: a = Number.MAX_VALUE }, { dueBy: b = Number.MAX_VALUE }) => a - b);
  // An empty list after a failed check doesn't prove that nothing is waiting, so the error banner
  // takes the place of the "all caught up" message. Items that were found still appear below the
  // banner.
  return (
    <View style={styles.list}>
      <SectionHeading capitals title="Needs your attention" note="Your to-do list, most urgent first.">
        <WebRefreshButton busy={!items} onPress={onRetry} />
      </SectionHeading>
      {!items ? (
        <ActivityIndicator aria-label="Checking your account" color={Colors.accent} style={styles.spinner} />
      ) : (
        <>
          {error ? (
            <ErrorBanner message={error} retryLabel="Retry checks" onRetry={onRetry} />
          ) : (
            items.length === 0 && (
              <View style={[styles.row, styles.done]}>
                <Ionicons name="checkmark-circle-outline" size={22} color={Colors.success} />
                <AppText style={styles.texts}>
                  You're all caught up. Nothing needs your attention right now.
                </AppText>
              </View>
            )
          )}
          {items.map((item) => (
            <AttentionRow key={item.key} item={item} />
          ))}
        </>
      )}
    </View>
  );
}

/**
 * `urgent` affects only the colours of the row; its place comes from `dueBy`. The label for screen
 * readers is the title alone, without the detail.
 */
const AttentionRow = ({ item }: { item: AttentionItem }) => (
  <Pressable
    role="button"
    aria-label={item.title}
    onPress={() => navigateToTarget(attentionTarget(item))}
    style={[styles.row, item.urgent && styles.urgent]}
  >
    <Ionicons name={kinds[item.kind].icon} size={22} color={item.urgent ? Colors.warning : Colors.accent} />
    <View style={styles.texts}>
      <AppText kind="rowTitle">{item.title}</AppText>
      <AppText kind="note">{item.detail}</AppText>
    </View>
    <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
  </Pressable>
);

const styles = StyleSheet.create({
  // About as high as one item.
  spinner: { minHeight: 84 },
  list: { gap: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgCard,
  },
  urgent: { borderColor: Colors.warningAlpha30, backgroundColor: cardTint(Colors.warningAlpha10) },
  done: { borderColor: Colors.successAlpha25, backgroundColor: cardTint(Colors.successAlpha10) },
  texts: { flex: 1, gap: 4 },
});
