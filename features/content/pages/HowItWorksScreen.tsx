/*
 * Explains the marketplace on one long page: a photo hero, a strip of trust labels, a part for
 * sellers, a part for dealers, a card for private buyers and a few extras. The steps come from
 * `GUIDE_CONTENT.marketplace`. The seller and dealer parts have the same build: a `Timeline`, a
 * photo with a quote, the rest of the steps in a second `Timeline`, a `Receipt` and a button to
 * the next screen.
 */
import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Page } from '@/navigation/layouts/Page';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { type IconName, Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { pageStyles } from '@/ui/pageStyles';
import { Section } from '@/ui/Section';
import { SideBySide } from '@/ui/SideBySide';
import { BidExtension } from './guide/BidExtension';
import { GUIDE_CONTENT } from './guide/guideContent';
import { PhotoBreak } from './guide/PhotoBreak';
import { Receipt } from './guide/Receipt';
import { Timeline } from './guide/Timeline';
import { websiteImageUrl } from './parts/websiteImageUrl';

/**
 * Both step lists are cut at index 3 further down. With five steps, the first `Timeline` gets
 * indexes 0 to 2 and the second gets 3 and 4, with `start={3}` to tell it where it carries on. To
 * move the cut, change both `slice` calls and `start` together. A list of three steps or fewer
 * would leave the second `Timeline` with none. The labels in `TRUST_STRIP` serve as React keys, so
 * they have to differ from each other.
 */
const { SELLER_STEPS, DEALER_STEPS, TRUST_STRIP } = GUIDE_CONTENT.marketplace;

/**
 * The annotation checks each `icon` against `IconName` here; without it the names would widen to
 * plain strings. The titles double as React keys and must stay unique.
 */
const extras: { icon: IconName; title: string; text: string }[] = [
  { icon: 'truck', title: 'Delivery', text: 'Via trusted 3rd party' },
  { icon: 'shield-checkmark-outline', title: 'Warranty', text: 'Via 3rd-party providers' },
  { icon: 'swap-horizontal-outline', title: 'Direct Deals', text: 'Buyer & seller connect' },
  { icon: 'headset-outline', title: 'Support', text: 'Mon–Fri, 9am–6pm UK time' },
];

/**
 * The gradient is the first child of the photo because later siblings are drawn on top; after the
 * texts, it would darken them as well. It runs from top to bottom: 0.4 opacity down to 30% of the
 * height, then rising to 0.95 at 80%. The texts are pushed to the bottom edge by `justifyContent`,
 * which puts them on the darkest part.
 */
function Hero() {
  // Read through the hook, not once at start-up, so the hero is measured again when the window
  // changes, for example on rotation.
  const { height } = useWindowDimensions();
  // The hero takes 70% of the window height but at least 500: a window 800 high gives 560, while
  // one 640 high would give 448 and is raised to 500. As a minimum, not a fixed height, it lets
  // the hero grow when large system text needs more room.
  return (
    <Photo
      uri={websiteImageUrl('live-auction-hero.webp')}
      icon={null}
      style={[styles.hero, { minHeight: Math.max(500, height * 0.7) }]}
    >
      <LinearGradient
        colors={['rgba(10, 10, 12, 0.4)', 'rgba(10, 10, 12, 0.95)']}
        locations={[0.3, 0.8]}
        style={styles.shade}
      />
      <AppText kind="pageTitle" style={styles.heroTitle}>
        The Future of Car Trading is Here
      </AppText>
      <AppText style={styles.heroText}>
        Sellers can list in a free dealer auction or advertise to retail buyers for £1. Everyone can browse
        retail cars; only verified motor traders can bid in dealer auctions.
      </AppText>
    </Photo>
  );
}

export function HowItWorksScreen() {
  const navigation = useNavigation();
  // Goes on the scroll content, not on the scroll view around it, so the last cards can be
  // scrolled clear of the bottom edge while the list itself keeps its full height.
  const paddingBottom = usePageBottomPadding();
  // `Hero` stands outside the `pageStyles.content` view, so that view's spacing doesn't apply to
  // the photo. The seller button passes `AUCTION` because its section and its label are about the
  // free auction route; the retail route would need a different `listingType`.
  return (
    <Page>
      <FormScrollView contentContainerStyle={{ paddingBottom }}>
        <Hero />
        <View style={pageStyles.content}>
          <Card padded style={styles.strip}>
            {TRUST_STRIP.map(({ label }) => (
              <AppText key={label} kind="rowTitle" style={styles.centred}>
                {label}
              </AppText>
            ))}
          </Card>

          <Section
            eyebrow="For Sellers"
            title="How it works for sellers"
            text="List in the dealer auction without a seller fee, let verified traders compete, and receive £100 for qualifying sales after an approved handover."
          >
            <Timeline steps={SELLER_STEPS.slice(0, 3)} />
            <PhotoBreak image="blog-keys.webp" quote="The dealer pays you. Not us." />
            <Timeline steps={SELLER_STEPS.slice(3)} start={3} />
            <Receipt kind="seller" />
            <Button
              fullWidth
              label="Start Selling For Free"
              onPress={() => navigation.navigate('SellLanding', { listingType: 'AUCTION' })}
            />
          </Section>

          <Section
            eyebrow="For Verified Motor Traders"
            title="How auctions work for dealers"
            text="Only verified dealer accounts can place bids. Retail customers can browse and buy cars through the separate retail marketplace."
          >
            <Timeline steps={DEALER_STEPS.slice(0, 3)} />
            <PhotoBreak image="featured-suv.webp" quote="Pay the vehicle price directly to the seller." />
            <Timeline steps={DEALER_STEPS.slice(3)} start={3} />
            <Receipt kind="buyer" />
            <Button
              fullWidth
              label="Learn About Dealer Auctions"
              onPress={() => navigation.navigate('AuctionGuide')}
            />
          </Section>

          <Card padded style={styles.panel}>
            <AppText kind="section">Buying as a private customer?</AppText>
            <AppText>
              You do not need to bid in a trade auction. Browse available retail listings and contact the
              seller through the retail purchase process.
            </AppText>
            <Button
              fullWidth
              label="Browse retail cars"
              onPress={() => navigation.navigate('Tabs', { screen: 'Search' })}
            />
          </Card>

          <BidExtension />

          <Section
            title="Complete Peace of Mind"
            text="Everything you need to handle your vehicle effortlessly."
          >
            <SideBySide minWidth={140}>
              {extras.map(({ icon, title, text }) => (
                <Card key={title} padded style={styles.extra}>
                  <Ionicons name={icon} size={22} color={Colors.textMuted} />
                  <AppText kind="cardTitle">{title}</AppText>
                  <AppText kind="note">{text}</AppText>
                </Card>
              ))}
            </SideBySide>
          </Section>
        </View>
      </FormScrollView>
    </Page>
  );
}

/**
 * `absoluteFill` takes the gradient out of the layout flow. Without it, the gradient would be a
 * flex item of its own, and `gap` and `justifyContent` in `hero` would count it along with the two
 * texts.
 */
const styles = StyleSheet.create({
  // The background keeps the text readable without the picture.
  hero: {
    justifyContent: 'flex-end',
    gap: 12,
    paddingHorizontal: 24,
    paddingVertical: 40,
    backgroundColor: Colors.brandNavy,
  },
  shade: StyleSheet.absoluteFill,
  heroTitle: { textAlign: 'center', color: Colors.onAccent },
  heroText: { maxWidth: 520, textAlign: 'center', color: Colors.onAccent },
  strip: { gap: 10 },
  centred: { textAlign: 'center' },
  panel: { gap: 12 },
  extra: { flexGrow: 1, gap: 4 },
});
