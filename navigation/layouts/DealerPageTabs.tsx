/*
 * Draws a row of links to the dealer tabs along the bottom edge of a screen. The fixed list of
 * tabs is filtered by the dealer's permissions at each render, and the items that remain share the
 * width equally. Pressing one navigates to `Tabs` with that item's screen nested inside, so the
 * row keeps no selection of its own.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type DealerPermission, useDealerAccess } from '@/data/dealership/dealerAccess';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';

/**
 * Rendered in this order. `tab` is both the screen name passed to `navigate` and the React key, so
 * each entry needs a different one.
 */
const tabs: readonly {
  label: string;
  icon: IconName;
  tab: 'DealerHome' | 'DealerStock' | 'DealerCustomers' | 'DealerBuyBid';
  /**
   * Leave this out for a tab that needs no permission, as Dashboard does.
   */
  requiredPermission?: DealerPermission;
}[] = [
  { label: 'Dashboard', icon: 'grid-outline', tab: 'DealerHome' },
  { label: 'Stock', icon: 'car-outline', tab: 'DealerStock', requiredPermission: 'VIEW_INVENTORY' },
  { label: 'Customers', icon: 'people-outline', tab: 'DealerCustomers', requiredPermission: 'MANAGE_CRM' },
  { label: 'Auctions', icon: 'hammer-outline', tab: 'DealerBuyBid', requiredPermission: 'VIEW_TRADE' },
];

/** Links to the dealer's tabs, for dealer screens that cover the tab bar. */
export function DealerPageTabs() {
  const navigation = useNavigation();
  const { bottom } = useSafeAreaInsets();
  // Items grow from 68 to 88 once the font scale reaches 1.4, while the labels stop growing at
  // 1.2.
  const { fontScale } = useWindowDimensions();
  const { loading, hasPermission } = useDealerAccess();
  // A tab that needs a permission stays hidden until the access data has loaded, so during loading
  // only Dashboard shows.
  const isShown = (permission?: DealerPermission) => !permission || (!loading && hasPermission(permission));
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {tabs
        .filter(({ requiredPermission }) => isShown(requiredPermission))
        .map(({ label, icon, tab }) => (
          <Pressable
            key={tab}
            role="tab"
            aria-label={label}
            onPress={() => navigation.navigate('Tabs', { screen: tab })}
            style={[styles.item, { minHeight: fontScale >= 1.4 ? 88 : 68 }]}
          >
            <Ionicons name={icon} size={22} color={Colors.textSecondary} />
            <AppText kind="fact" maxFontSizeMultiplier={1.2} style={styles.label}>
              {label}
            </AppText>
          </Pressable>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    borderTopWidth: 1,
    borderTopColor: Colors.border,
    backgroundColor: Colors.bgCard,
  },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 4 },
  label: { color: Colors.textSecondary, textAlign: 'center' },
});
