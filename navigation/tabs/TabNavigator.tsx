/*
 * Builds the tab navigator out of `TAB_ITEMS`, with one screen for each entry and the custom bar
 * in place of the default one. Each screen is wrapped in an error boundary and a guest gate. The
 * workspace decides the initial tab, and a change of workspace replaces the whole navigator.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { RouteProp } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { enableScreens, screensEnabled } from 'react-native-screens';
import { GuestTabGate } from '@/navigation/gates/GuestGate';
import { gatedScreen } from '@/navigation/gates/gatedScreen';
import { ScreenErrorBoundary } from '@/navigation/layouts/ScreenErrorBoundary';
import { RemountOnChange } from '@/navigation/RemountOnChange';
import type { TabParamList } from '@/navigation/routeParams';
import { CustomTabBar } from './CustomTabBar';
import { TAB_ITEMS } from './tabItems';
import { useIsDealerWorkspace } from './useIsDealerWorkspace';

// By default, `react-native-screens` is off in browsers, and keyboard users could reach controls in hidden tabs.
if (!screensEnabled()) enableScreens();

const Tabs = createBottomTabNavigator<TabParamList>();

/**
 * All tabs are registered for all users, and the bar only hides some of them. `getComponent` puts
 * off creating a screen's component until it is needed.
 */
const screens = (Object.keys(TAB_ITEMS) as (keyof TabParamList)[]).map((name) => (
  <Tabs.Screen key={name} name={name} getComponent={() => gatedScreen(TAB_ITEMS[name])} />
));

interface LayoutProps {
  route: RouteProp<TabParamList>;
  children: ReactElement;
}

/**
 * The error boundary is outside the gate, so it also catches errors that the gate throws while
 * rendering.
 */
const GuestAwareTabLayout = ({ route, children }: LayoutProps) => (
  <ScreenErrorBoundary route={route}>
    <GuestTabGate guest={TAB_ITEMS[route.name].guest} routeName={route.name} routeParams={route.params}>
      {children}
    </GuestTabGate>
  </ScreenErrorBoundary>
);

/** Remounts at the initial tab when `isDealerWorkspace` changes, for example when a dealer opens the personal view. */
export function TabNavigator() {
  const isDealerWorkspace = useIsDealerWorkspace();
  // The navigator reads `initialRouteName` only when it mounts, which is why a new value needs a
  // remount.
  return (
    <RemountOnChange value={isDealerWorkspace ? 'dealer-workspace' : 'marketplace-workspace'}>
      <Tabs.Navigator
        initialRouteName={isDealerWorkspace ? 'DealerHome' : 'Home'}
        backBehavior="history"
        screenLayout={GuestAwareTabLayout}
        screenOptions={{ headerShown: false }}
        tabBar={(props) => <CustomTabBar {...props} />}
      >
        {screens}
      </Tabs.Navigator>
    </RemountOnChange>
  );
}
