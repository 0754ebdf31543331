/*
 * Renders the bottom bar of the tab navigator from its route list. The focused route and the
 * session first give the selected tab, which can differ from the focused one; that tab and the
 * dealer permissions then decide which routes get an item. A press goes back to the navigator as a
 * `tabPress` event and, unless that is prevented, as a navigation. Signed-in sellers and buyers
 * see the personal dashboard's links instead while `Profile` is focused.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useAuthStore } from '@/core/session/authStore';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import type { TabParamList } from '@/navigation/routeParams';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { Radius, TextPresets } from '@/ui/tokens';
import { AnimatedTabIcon } from './AnimatedTabIcon';
import { BottomBar, wrapBarLabel } from './BottomBar';
import { PersonalDashboardBottomNav } from './PersonalDashboardBottomNav';
import { getBottomTabItemHeight } from './tabBarMetrics';
import { getSelectedTab, isTabShown, TAB_ITEMS, tabLabel } from './tabItems';

type BarProps = Pick<BottomTabBarProps, 'state' | 'navigation'>;

export function CustomTabBar({ state, navigation }: BarProps) {
  const accountRole = useAuthStore((session) => session.accountRole);
  const isSignedIn = useAuthStore((session) => session.isAuthenticated);
  const focused = state.routes[state.index];
  const focusedName = focused?.name as keyof TabParamList;
  const selected = useAuthStore((session) => getSelectedTab(focusedName, session));
  // The argument is true only while a dealer tab is selected, which includes `DealerHome` standing
  // in for a dealer's focused `Profile`.
  const { hasPermission } = useDealerAccess(selected.startsWith('Dealer'));

  function handlePress(key: string, name: string) {
    const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
    // The check uses the focused route, not the selected item. When `DealerHome` is highlighted
    // for a focused `Profile`, pressing it therefore still navigates.
    if (key !== focused?.key && !defaultPrevented) navigation.navigate(name);
  }

  const isPrivate = isSignedIn && (accountRole === 'seller' || accountRole === 'buyer');
  if (isPrivate && focusedName === 'Profile') {
    return <PersonalDashboardBottomNav role={accountRole} activeRoute="Profile" />;
  }
  const shownRoutes = state.routes.filter(({ name }) =>
    isTabShown(name as keyof TabParamList, selected, hasPermission),
  );
  // The index counts shown items, not the navigator's routes. With only `VIEW_TRADE`, a selected
  // `DealerBuyBid` is the ninth route but has index 1, after `DealerHome`.
  return (
    <BottomBar selected={shownRoutes.findIndex(({ name }) => name === selected)}>
      {shownRoutes.map(({ key, name }) => {
        const tab = name as keyof TabParamList;
        return (
          <TabBarItem
            key={key}
            name={tab}
            label={tabLabel(tab, accountRole)}
            isSelected={tab === selected}
            onPress={() => handlePress(key, name)}
          />
        );
      })}
    </BottomBar>
  );
}

interface ItemProps {
  name: keyof TabParamList;
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

function TabBarItem({ name, label, isSelected, onPress }: ItemProps) {
  const { fontScale } = useWindowDimensions();
  const { icon, iconType } = TAB_ITEMS[name];
  const color = isSelected ? Colors.errorLight : Colors.tabInactive;
  return (
    <Pressable
      role="tab"
      aria-label={label}
      aria-selected={isSelected}
      accessibilityHint={isSelected ? undefined : `Switches to the ${label.toLowerCase()} tab`}
      onPress={onPress}
      style={[styles.item, { minHeight: getBottomTabItemHeight(fontScale) }]}
    >
      {isSelected && <View style={styles.dot} />}
      <View style={[styles.icon, isSelected && styles.selectedIcon]}>
        <AnimatedTabIcon
          focused={isSelected}
          iconName={icon}
          iconType={iconType}
          color={color}
          size={iconType === 'ionicons' ? 20 : 22}
        />
      </View>
      <Text
        numberOfLines={2}
        ellipsizeMode="tail"
        maxFontSizeMultiplier={2}
        style={[styles.label, { color }]}
      >
        {wrapBarLabel(label)}
      </Text>
    </Pressable>
  );
}

/**
 * The dot spans 6 to 2 points above the item, inside the bar's top padding of 8. The selected icon
 * grows only in width, from 38 to 52, so the label below keeps its place.
 */
const styles = StyleSheet.create({
  item: { alignItems: 'center', gap: 4, paddingHorizontal: 4 },
  dot: {
    position: 'absolute',
    top: -6,
    width: 4,
    height: 4,
    borderRadius: 2,
    backgroundColor: Colors.accent,
  },
  icon: { width: 38, height: 26, alignItems: 'center', justifyContent: 'center' },
  selectedIcon: {
    width: 52,
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.accentAlpha30,
    backgroundColor: Colors.accentAlpha12,
  },
  label: { ...TextPresets.tabLabel, letterSpacing: 0.2, textAlign: 'center', textTransform: 'none' },
});
