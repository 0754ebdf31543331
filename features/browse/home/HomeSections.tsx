import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { AiSearchPanel } from './AiSearchPanel';
import { PricingBanner, TrustRow } from './PricingBanner';
import { HomeRails } from './rails/HomeRails';
import type { HomeRailLoads } from './rails/useHomeRails';
import { WebsiteHomeDiscovery } from './WebsiteHomeDiscovery';
import { WebsiteHomeInformation } from './WebsiteHomeInformation';

interface HomeSectionsProps {
  rails: HomeRailLoads;
  /** The end of the page only renders after the first scroll. */
  hasScrolled: boolean;
}

export function HomeSections({ rails, hasScrolled }: HomeSectionsProps) {
  // The first render is empty, so that the hero's pictures show sooner.
  if (!useDeferredValue(true, false)) return null;
  return (
    <>
      <View style={[styles.sections, styles.first]}>
        <AiSearchPanel />
      </View>
      <PricingBanner />
      <View style={styles.sections}>
        <TrustRow />
        <WebsiteHomeDiscovery />
        <HomeRails {...rails} />
        {hasScrolled ? <WebsiteHomeInformation /> : null}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  sections: { gap: 28, paddingHorizontal: 20, paddingVertical: 28 },
  // The hero already ends with some space.
  first: { paddingTop: 8 },
});
