import type { RouteProp } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactElement } from 'react';
import { GuestGate } from '@/navigation/gates/GuestGate';
import { gatedScreen } from '@/navigation/gates/gatedScreen';
import { ScreenErrorBoundary } from '@/navigation/layouts/ScreenErrorBoundary';
import { Colors } from '@/ui/colors';
import { MAIN_ROUTES } from './mainRoutes';
import type { MainStackParamList } from './routeParams';
import { withStackRoot } from './stackRoot';

const Stack = createNativeStackNavigator<MainStackParamList>();
const tabsRootRouter = withStackRoot('Tabs');

type ScreenIds = {
  [Name in keyof MainStackParamList]?: (
    params: Partial<NonNullable<MainStackParamList[Name]>>,
  ) => string | undefined;
};

/**
 * Functions that return an id for what a screen shows, such as a record. Opening the current screen for another id adds
 * a second copy on top. Screens that aren't in this list only get the new params.
 */
const screenIds: ScreenIds = {
  LiveAuctionDetailed: ({ listing }) => listing?.auctionId,
  CustomerServiceJobDetail: ({ jobId }) => jobId,
  ProviderJobDetail: ({ jobId }) => jobId,
  CreateServiceJob: ({ serviceType, purchase }) => [serviceType, purchase?.listingId].join(),
  Warranty: ({ listingId }) => listingId,
};

const screens = (Object.keys(MAIN_ROUTES) as (keyof MainStackParamList)[]).map((name) => (
  <Stack.Screen
    key={name}
    name={name}
    getId={({ params }) => screenIds[name]?.((params ?? {}) as never)}
    getComponent={() => gatedScreen(MAIN_ROUTES[name])}
    options={{ animation: MAIN_ROUTES[name].animation ?? 'slide_from_right' }}
  />
));

interface LayoutProps {
  route: RouteProp<MainStackParamList>;
  children: ReactElement;
}

const GuestAwareLayout = ({ route, children }: LayoutProps) => (
  <ScreenErrorBoundary route={route}>
    <GuestGate guest={MAIN_ROUTES[route.name].guest} routeName={route.name} routeParams={route.params}>
      {children}
    </GuestGate>
  </ScreenErrorBoundary>
);

export function MainStackNavigator() {
  return (
    <Stack.Navigator
      UNSTABLE_router={tabsRootRouter}
      screenLayout={GuestAwareLayout}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: Colors.bgPrimary } }}
    >
      {screens}
    </Stack.Navigator>
  );
}
