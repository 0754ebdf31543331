import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AccountRole } from '@/core/accountMapping';
import { openTarget, toRouteTarget } from '@/core/navigationRef';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontFamily, FontSize } from '@/ui/tokens';
import type { MainRoutes } from './routeParams';
import { getBottomTabItemHeight } from './tabBarMetrics';

interface PersonalTab {
  label: string;
  icon: IconName;
  route: keyof MainRoutes | 'Profile';
}

const home: PersonalTab = { label: 'Home', icon: 'grid-outline', route: 'Profile' };
const messages: PersonalTab = { label: 'Messages', icon: 'chatbubble-outline', route: 'Messages' };

const sellerTabs: readonly PersonalTab[] = [
  home,
  { label: 'My cars', icon: 'car-outline', route: 'MyCars' },
  { label: 'Offers Received', icon: 'pricetag-outline', route: 'SellerOffers' },
  messages,
];
const buyerTabs: readonly PersonalTab[] = [
  home,
  { label: 'My Offers', icon: 'hammer-outline', route: 'BuyerOffers' },
  { label: 'Purchases', icon: 'receipt-outline', route: 'BuyerPurchaseHistory' },
  messages,
];

export const getPersonalDashboardTabs = (role: AccountRole): readonly PersonalTab[] =>
  role === 'seller' ? sellerTabs : buyerTabs;

/** What a private person finds at the bottom of their dashboard, in place of the tab bar. */
export function PersonalDashboardBottomNav({
  role,
  activeRoute,
}: {
  role: AccountRole;
  activeRoute: string;
}) {
  const { bottom } = useSafeAreaInsets();
  const { fontScale } = useWindowDimensions();
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: 7 + bottom }]}>
      {getPersonalDashboardTabs(role).map(({ label, icon, route }) => {
        const isActive = route === activeRoute;
        const color = isActive ? Colors.accent : Colors.textMuted;
        return (
          <Pressable
            key={route}
            role="tab"
            aria-label={label}
            aria-selected={isActive}
            onPress={() => openTarget(toRouteTarget(route))}
            style={({ pressed }) => [
              styles.item,
              { minHeight: getBottomTabItemHeight(fontScale) },
              pressed && styles.pressed,
            ]}
          >
            <Ionicons name={icon} size={21} color={color} />
            <Text numberOfLines={2} style={[styles.label, { color }]}>
              {label}
            </Text>
            {isActive && <View style={styles.dot} />}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  // As tall as the tab bar, which it stands in for.
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
    backgroundColor: Colors.bgDropdown,
  },
  item: { flex: 1, alignItems: 'center', gap: 3, paddingHorizontal: 2 },
  label: { fontFamily: FontFamily.semiBold, fontSize: FontSize.xs, textAlign: 'center' },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: Colors.accent },
  pressed: { opacity: 0.7 },
});
