import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { openTarget, type RouteTarget } from '@/core/navigationRef';
import type { AttentionItem, AttentionKind } from '@/data/dashboard/attentionItems';
import type { MainRoutes } from '@/navigation/routeParams';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RefreshButton } from '@/ui/RefreshButton';
import { FontFamily, Radius, Type } from '@/ui/tokens';
import { dashboardStyles } from './dashboardStyles';

const kinds: Record<AttentionKind, { icon: IconName; route: keyof MainRoutes; params?: object }> = {
  provisional: { icon: 'hammer-outline', route: 'AuctionDeepLink' },
  fee: { icon: 'receipt-outline', route: 'DealerPurchases', params: { channel: 'auction' } },
  offers: { icon: 'pricetag-outline', route: 'DealerOffers' },
  handovers: { icon: 'car-outline', route: 'SellerAuctions' },
  handover: { icon: 'car-outline', route: 'SellerAuctions' },
  incomingOffers: { icon: 'pricetag-outline', route: 'SellerOffers' },
  counterOffers: { icon: 'repeat-outline', route: 'BuyerOffers' },
  deliveryRequests: { icon: 'car-outline', route: 'SellerOffers' },
  messages: { icon: 'chatbubbles-outline', route: 'Messages' },
};

/** Where the person can act on an entry. */
function attentionTarget({ kind, href }: AttentionItem): RouteTarget {
  const { route, params } = kinds[kind];
  return { name: route, params: href ? { auctionId: href.split('/').pop() } : params };
}

interface AttentionPanelProps {
  /** Missing while the account is being checked. */
  items?: readonly AttentionItem[];
  /** Set when the list may lack entries. */
  failure?: string | false;
  onRetry: () => void;
}

/** What waits for the person on a dashboard. */
export const AttentionPanel = ({ items, failure, onRetry }: AttentionPanelProps) => (
  <View style={dashboardStyles.section}>
    <View style={styles.header}>
      <View style={styles.texts}>
        <Text role="heading" style={[dashboardStyles.heading, dashboardStyles.capitals]}>
          Needs your attention
        </Text>
        <Text style={dashboardStyles.hint}>Your to-do list, most urgent first.</Text>
      </View>
      <View>
        <RefreshButton busy={!items} onPress={onRetry} />
      </View>
    </View>
    {!items ? (
      <ActivityIndicator aria-label="Checking your account" color={Colors.accent} style={styles.spinner} />
    ) : (
      <View style={styles.list}>
        {failure ? (
          <ErrorBanner message={failure} retryLabel="Retry checks" onRetry={onRetry} />
        ) : (
          items.length === 0 && (
            <View style={[styles.row, styles.done]}>
              <Ionicons name="checkmark-circle-outline" size={22} color={Colors.success} />
              <Text style={[dashboardStyles.text, styles.texts]}>
                You're all caught up. Nothing needs your attention right now.
              </Text>
            </View>
          )
        )}
        {items.map((item) => (
          <AttentionRow key={item.key} item={item} />
        ))}
      </View>
    )}
  </View>
);

const AttentionRow = ({ item }: { item: AttentionItem }) => (
  <Pressable
    role="button"
    aria-label={item.title}
    onPress={() => openTarget(attentionTarget(item))}
    style={[styles.row, item.urgent && styles.urgent]}
  >
    <Ionicons name={kinds[item.kind].icon} size={22} color={item.urgent ? Colors.warning : Colors.accent} />
    <View style={styles.texts}>
      <Text style={styles.title}>{item.title}</Text>
      <Text style={dashboardStyles.hint}>{item.detail}</Text>
    </View>
    <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
  </Pressable>
);

const styles = StyleSheet.create({
  // About as tall as one entry, so that little moves when the list comes.
  spinner: { minHeight: 84 },
  header: { flexDirection: 'row' },
  list: { gap: 10 },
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
  texts: { flex: 1, gap: 2 },
  title: { color: Colors.textPrimary, fontFamily: FontFamily.bodyBold, fontSize: Type.body, lineHeight: 20 },
});
