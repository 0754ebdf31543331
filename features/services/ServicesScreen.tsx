/*
 * Shows the service cards, steps and business section, and sends each card either to a screen or
 * to a place further down the same page. Guests see the page without any settings request; for a
 * signed-in user the service settings are loaded and condensed into one `availabilityState`. The
 * cards, account links and steps all receive that same object, so they work from the same facts.
 * Scroll anchors connect the hero buttons and the partnership card with the sections they reveal.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { getServiceSettings } from '@/data/services/servicesApi';
import { NativePage } from '@/navigation/layouts/NativePage';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { SectionHeading } from '@/ui/SectionHeading';
import { createScrollAnchors } from '@/ui/scrollAnchors';
import { AccountLinks } from './customer/landing/AccountLinks';
import { BusinessSection } from './customer/landing/BusinessSection';
import { Hero } from './customer/landing/Hero';
import type { AvailabilityState } from './customer/landing/landingRules';
import { ServiceCardView } from './customer/landing/ServiceCardView';
import { StepsSection } from './customer/landing/StepsSection';
import { type CardPath, SERVICE_CARDS } from './customer/landing/serviceCards';

/** The landing page of the services (Brevanta), also for guests. */
export function ServicesScreen() {
  const navigation = useNavigation();
  const userId = useAuthStore(selectCurrentUserId);
  // The user id is the key, so the settings belong to one account, and `enabled` holds the request
  // back for guests.
  const settings = useLoad(getServiceSettings, { key: userId, enabled: userId !== undefined });
  // `availability` stays `undefined` until settings have loaded, but becomes an empty object when
  // they loaded without any availability. The components below can therefore tell "not known yet"
  // from "nothing specified".
  const availabilityState: AvailabilityState = {
    isGuest: !userId,
    availability: settings.data && (settings.data.availability ?? {}),
    hasFailed: settings.error !== null,
  };
  // The initializer function makes React create the anchors once and keep them. Creating them
  // directly in the body would give new refs on each render, detached from those the page uses.
  const [{ page, row, reveal }] = useState(() => createScrollAnchors<'services' | 'business'>());
  const { width, fontScale } = useWindowDimensions();
  // Enlarged text takes precedence over width: a 1200-wide window at font scale 1.3 gets one
  // column. At normal scale, 699 gives one column, 700 gives two and 1000 gives three.
  const columns = fontScale > 1.25 || width < 700 ? 1 : width < 1000 ? 2 : 3;

  // Typed as a full `Record`, so adding a path to `CardPath` without an action here fails type
  // checking. The paths serve as keys only; the actions use native routes, and the `#` entry
  // scrolls instead of navigating.
  const openCard: Record<CardPath, () => void> = {
    '/auctions/how-it-works': () => navigation.navigate('AuctionGuide'),
    '/services/delivery/new': () => navigation.navigate('CreateServiceJob', { serviceType: 'DELIVERY' }),
    '/services/inspection/new': () => navigation.navigate('CreateServiceJob', { serviceType: 'INSPECTION' }),
    '/services/finance': () => navigation.navigate('Finance'),
    '/services/warranty': () => navigation.navigate('Warranty'),
    '#business-partnerships': () => reveal('business'),
  };

  // The card basis is the column share less four points, which leaves room for the gaps: 29% for
  // three columns, 46% for two, 96% for one. `flexGrow` then fills the row, so cards in an
  // incomplete last row become wider.
  return (
    <NativePage ref={page} title="Brevanta">
      <Hero onServices={() => reveal('services')} onBusiness={() => reveal('business')} />
      <View ref={row('services')} style={styles.section}>
        <SectionHeading
          title="What can we help you with?"
          note="Choose the service you need. Each service has its own clear process and terms."
        />
        {userId && settings.error ? (
          <ErrorBanner
            message="Service availability could not be checked. Existing requests are still accessible."
            retryLabel="Retry availability"
            onRetry={settings.refresh}
          />
        ) : null}
        <View style={styles.cards}>
          {SERVICE_CARDS.map((card) => (
            <View key={card.path} style={{ flexGrow: 1, flexBasis: `${Math.floor(100 / columns) - 4}%` }}>
              <ServiceCardView
                card={card}
                availabilityState={availabilityState}
                onPress={openCard[card.path]}
              />
            </View>
          ))}
        </View>
        {userId ? <AccountLinks availabilityState={availabilityState} /> : null}
      </View>
      <View style={styles.section}>
        <StepsSection availabilityState={availabilityState} />
      </View>
      <View ref={row('business')} style={styles.section}>
        <BusinessSection />
      </View>
    </NativePage>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});
