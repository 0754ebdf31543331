import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAuthStore } from '@/core/authStore';
import { useDealerAccess } from '@/data/dealerAccess';
import { Colors } from '@/ui/colors';
import { Radius, TextPresets } from '@/ui/tokens';
import { AnimatedTabIcon } from './AnimatedTabIcon';
import { PersonalDashboardBottomNav } from './PersonalDashboardBottomNav';
import type { TabRoutes } from './routeParams';
import { getBottomTabItemHeight } from './tabBarMetrics';
import { isTabShown, TAB_ITEMS, tabLabel } from './tabItems';
import { useDealerWorkspace } from './useDealerWorkspace';

type BarProps = Pick<BottomTabBarProps, 'state' | 'navigation'>;

export function CustomTabBar({ state, navigation }: BarProps) {
  const { bottom } = useSafeAreaInsets();
  const accountRole = useAuthStore((session) => session.accountRole);
  const isDealerWorkspace = useDealerWorkspace();
  const { loading, hasPermission } = useDealerAccess(isDealerWorkspace);
  const focused = state.routes[state.index];
  const focusedKey = focused?.key;

  function press(key: string, name: string) {
    const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
    if (key !== focusedKey && !defaultPrevented) navigation.navigate(name);
  }

  if (focused?.name === 'Profile' && (accountRole === 'seller' || accountRole === 'buyer')) {
    return <PersonalDashboardBottomNav role={accountRole} activeRoute="Profile" />;
  }
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: 7 + bottom }]}>
      {state.routes.map(({ key, name }) => {
        const tab = name as keyof TabRoutes;
        if (!isTabShown(tab, isDealerWorkspace, (permission) => !loading && hasPermission(permission)))
          return null;
        return (
          <TabBarItem
            key={key}
            name={tab}
            label={tabLabel(tab, accountRole)}
            isSelected={key === focusedKey}
            onPress={() => press(key, name)}
          />
        );
      })}
    </View>
  );
}

interface ItemProps {
  name: keyof TabRoutes;
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

function TabBarItem({ name, label, isSelected, onPress }: ItemProps) {
  const { fontScale } = useWindowDimensions();
  const { icon, activeIcon, iconType } = TAB_ITEMS[name];
  const color = isSelected ? Colors.accent : Colors.tabInactive;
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
          iconName={isSelected ? activeIcon : icon}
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
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: 'row',
    // With the border these make the 9 above the items.
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: Colors.tabBarBorder,
    backgroundColor: Colors.bgDropdown,
  },
  item: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 2 },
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
