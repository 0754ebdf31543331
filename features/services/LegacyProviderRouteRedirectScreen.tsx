/*
 * Keeps old routes working by sending each to its section of the partner dashboard. The first
 * render shows a spinner, and an effect then replaces the route, so going back doesn't return here
 * and redirect again.
 */
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Colors } from '@/ui/colors';

type RetiredRoute = 'ProviderCapabilities' | 'ProviderVerification' | 'ProviderMatching';

/**
 * The keys must match the names in `RetiredRoute`, since the route's name is used as the index.
 */
const sections = {
  ProviderCapabilities: 'services',
  ProviderVerification: 'business',
  ProviderMatching: 'preferences',
} as const;

/** Redirects routes that used to have their own screens to the sections of `PartnerDashboardScreen`. */
export function LegacyProviderRouteRedirectScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<RouteProp<MainStackParamList, RetiredRoute>>();
  // The services section covers all services, so an id is passed on only for the other two routes.
  const capabilityId = name === 'ProviderCapabilities' ? undefined : params?.capabilityId;
  useEffect(() => {
    navigation.dispatch(
      StackActions.replace('PartnerDashboard', { openSection: sections[name], capabilityId }),
    );
  }, [navigation, name, capabilityId]);
  return (
    <View style={styles.page}>
      <ActivityIndicator aria-label="Opening Brevanta" color={Colors.accent} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.bgPrimary },
});
