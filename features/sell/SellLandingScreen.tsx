/*
 * Introduces selling a car, offers a valuation and leads into the sell form. A store created here
 * holds what the user types and the resulting guide; `ValuationCard` works on it, while this
 * screen reads it to build the form's prefill. Until there is a guide, `SellingMethodPicker`
 * offers the two methods, and afterwards the buttons inside the valuation card take over. Both
 * call the same `startListing`.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import type { ListingType } from '@/data/listings/apiListing';
import { Page } from '@/navigation/layouts/Page';
import type { MainStackParamList } from '@/navigation/routeParams';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { pageColumn } from '@/ui/pageColumn';
import { BenefitTiles } from './landing/BenefitTiles';
import { CaravanCard } from './landing/CaravanCard';
import { SellingMethodPicker } from './landing/SellingMethodPicker';
import { createSellLandingStore, toPrefill } from './landing/sellLanding';
import { ValuationCard } from './landing/ValuationCard';

/**
 * The tier comes from a route param, which can hold any string. The match is exact: `'PREMIUM'` is
 * kept, while `'premium'` or an unknown tier gives undefined and counts as no package.
 */
const parseBadgeTier = (badgeTier?: string) =>
  ['BASIC', 'STANDARD', 'PREMIUM'].find((tier) => tier === badgeTier);

export function SellLandingScreen() {
  const navigation = useNavigation();
  const badgeTier = parseBadgeTier(
    useRoute<RouteProp<MainStackParamList, 'SellLanding'>>().params?.badgeTier,
  );
  // The function is passed, not called, so `useState` creates the store on mount and keeps it
  // across renders. Each mounted screen has its own store.
  const [landing] = useState(createSellLandingStore);
  // Selecting a boolean re-renders this screen when a guide appears or goes, not on each key typed
  // into the form.
  const hasGuide = useStore(landing, ({ guide }) => guide !== null);
  const paddingBottom = usePageBottomPadding();

  // Reads the store when a button is pressed, so the prefill has the latest input without a
  // subscription. The badge tier belongs to retail: with `'PREMIUM'` selected, `'CLASSIFIED'`
  // passes it on, while for `'AUCTION'` the spread value is false and adds no key.
  const startListing = (listingType: ListingType) =>
    navigation.navigate('SellCarFlow', {
      listingType,
      ...(listingType === 'CLASSIFIED' && badgeTier && { badgeTier }),
      prefill: toPrefill(landing.getState()),
    });

  return (
    <Page>
      {badgeTier ? (
        <View style={styles.selectedPackage}>
          <AppText kind="note" style={[pageColumn, styles.packageText]}>
            {`Selected retail package: ${badgeTier}. You can change this before publishing.`}
          </AppText>
        </View>
      ) : null}
      <FormScrollView contentContainerStyle={[styles.content, { paddingBottom }]}>
        <View style={styles.heading}>
          <AppText kind="caption" style={styles.red}>
            SELL MY CAR ONLINE · UK
          </AppText>
          <AppText kind="pageTitle">
            Sell Your Car Online <Text style={styles.red}>in the UK</Text>
          </AppText>
          <AppText>
            Get a free car valuation using your registration and mileage, then sell your car through a £0
            dealer auction or £1 retail listing.
          </AppText>
        </View>
        <CaravanCard />
        <ValuationCard landing={landing} onStart={startListing} />
        <BenefitTiles />
        {hasGuide ? null : <SellingMethodPicker onStart={startListing} />}
        <AppText kind="fact">
          The £100 Velostra incentive applies only to eligible completed auction sales after handover
          approval. Vehicle payment is made directly to the seller.
        </AppText>
      </FormScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  selectedPackage: {
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border,
    backgroundColor: Colors.bgElevated,
  },
  packageText: { paddingHorizontal: 20 },
  content: { gap: 28, padding: 20 },
  heading: { gap: 4 },
  red: { color: Colors.errorLight },
});
