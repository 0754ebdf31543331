/*
 * Lays out links to screens in the same scrolling bar that the tab navigator uses. The caller
 * passes the links and the name of the active route; the matching link is highlighted and scrolled
 * into view, and a press hands its route to `navigateToTarget`.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { navigateToTarget, toRouteTarget } from '@/core/navigationRef';
import type { MainStackParamList, TabParamList } from '@/navigation/routeParams';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily, FontSize } from '@/ui/tokens';
import { BottomBar, wrapBarLabel } from './BottomBar';
import { getBottomTabItemHeight } from './tabBarMetrics';

export interface PageTab {
  label: string;
  icon: IconName;
  route: keyof MainStackParamList | keyof TabParamList;
}

/** A bar at the bottom of a screen, with links to related screens. */
export function PageTabs({ tabs, activeRoute }: { tabs: readonly PageTab[]; activeRoute: string }) {
  const { fontScale } = useWindowDimensions();
  // If no tab has `activeRoute`, the index is -1. `BottomBar` then finds no layout for it and
  // doesn't scroll, and no item is highlighted.
  return (
    <BottomBar selected={tabs.findIndex(({ route }) => route === activeRoute)}>
      {tabs.map(({ label, icon, route }) => {
        const isActive = route === activeRoute;
        const color = isActive ? Colors.errorLight : Colors.textMuted;
        // The route is also the React key, so a list must not contain the same route twice.
        return (
          <Pressable
            key={route}
            role="tab"
            aria-label={label}
            aria-selected={isActive}
            onPress={() => navigateToTarget(toRouteTarget(route))}
            style={[styles.item, { minHeight: getBottomTabItemHeight(fontScale) }]}
          >
            <Ionicons name={icon} size={21} color={color} />
            <Text numberOfLines={2} maxFontSizeMultiplier={1.6} style={[styles.label, { color }]}>
              {wrapBarLabel(label)}
            </Text>
            {isActive && <View style={styles.dot} />}
          </Pressable>
        );
      })}
    </BottomBar>
  );
}

/**
 * The dot is part of the column here, so an active item's content is 7 points taller: a gap of 3
 * and the dot's 4.
 */
const styles = StyleSheet.create({
  item: { alignItems: 'center', gap: 3, paddingHorizontal: 4 },
  label: { fontFamily: FontFamily.semiBold, fontSize: FontSize.xs, textAlign: 'center' },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: Colors.accent },
});
