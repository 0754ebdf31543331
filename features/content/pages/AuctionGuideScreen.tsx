/*
 * Explains the vehicle auctions to sellers, dealers and private customers, with a panel for each
 * that leads on to the matching screen. Steps, rules, trust points and questions come from the
 * `auction` part of `GUIDE_CONTENT` and are reshaped once at load for the components that show
 * them. The screen itself only lays them out and navigates.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useOpenScreen } from '@/features/content/richContent/contentLinks';
import { NativePage } from '@/navigation/layouts/NativePage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FaqList } from '@/ui/FaqList';
import { Section } from '@/ui/Section';
import { SectionHeading } from '@/ui/SectionHeading';
import { GUIDE_CONTENT } from './guide/guideContent';
import { Timeline } from './guide/Timeline';
import { KeyPoints } from './parts/KeyPoints';

/**
 * Read at load, so `GUIDE_CONTENT.auction` must have all five lists: a missing `RULES`, `TRUST` or
 * `FAQS` would make the module fail on `map` before any screen is shown.
 */
const { SELLER_STEPS, BUYER_STEPS, RULES, TRUST, FAQS } = GUIDE_CONTENT.auction;
/**
 * `KeyPoints` takes `title` and `text`, while the content says `term` and `def`. Mapping outside
 * the component keeps the same array from one render to the next.
 */
const rules = RULES.map(({ term, def }) => ({ title: term, text: def }));
const trust = TRUST.map(({ title, desc }) => ({ title, text: desc }));
/**
 * `FaqList` expects the longer field names, so a question added to the content needs just `q` and
 * `a`.
 */
const questions = FAQS.map(({ q, a }) => ({ question: q, answer: a }));

export function AuctionGuideScreen() {
  const navigation = useNavigation();
  const openScreen = useOpenScreen();
  // `eyebrow` takes elements here rather than a string, which puts the back button above the
  // caption. Sellers go to `SellLanding` with `AUCTION` set beforehand, dealers to the `Live` tab
  // and private customers to `Search`. The £125 fee and the £100 incentive in the subtitle are
  // plain text, so they have to be edited here when the amounts change, along with any mention in
  // the guide content.
  return (
    <NativePage
      eyebrow={
        <>
          <Button
            variant="ghost"
            label="Back to Brevanta"
            icon="arrow-back"
            onPress={() => openScreen({ name: 'Services' })}
            style={styles.back}
          />
          <AppText kind="caption" style={styles.eyebrow}>
            Velostra Brevanta
          </AppText>
        </>
      }
      title="Free vehicle auctions for sellers. Trade stock for verified dealers."
      subtitle="The money for a vehicle passes directly between buyer and seller. The standard buyer fee is £125 after a confirmed win, unless an approved waiver applies, and a qualifying sale can earn the seller a £100 incentive."
    >
      <Card padded style={styles.panel}>
        <AppText kind="section">Sell a vehicle at auction</AppText>
        <Timeline steps={SELLER_STEPS} />
        <Button
          fullWidth
          label="Start free auction listing"
          onPress={() => navigation.navigate('SellLanding', { listingType: 'AUCTION' })}
        />
      </Card>

      <Card padded style={styles.panel}>
        <AppText kind="section">Buy vehicles at auction</AppText>
        <Timeline steps={BUYER_STEPS} />
        <Button
          fullWidth
          label="Browse dealer auctions"
          onPress={() => navigation.navigate('Tabs', { screen: 'Live' })}
        />
        <Button
          fullWidth
          variant="outline"
          label="Partner Account guide"
          onPress={() => navigation.navigate('PartnerGuide')}
        />
      </Card>

      <Card padded style={styles.panel}>
        <AppText kind="section">Buying as a private customer?</AppText>
        <AppText>Browse retail cars without bidding in a trade auction.</AppText>
        <Button
          fullWidth
          label="Browse retail cars"
          onPress={() => navigation.navigate('Tabs', { screen: 'Search' })}
        />
      </Card>

      <Section title="The Rules, Explained" text="The fine print, in plain English.">
        <KeyPoints points={rules} />
      </Section>

      <Section
        title="Trust & Transparency"
        text="Review seller disclosures and available history before bidding."
      >
        <KeyPoints points={trust} />
      </Section>

      <View style={styles.questions}>
        <SectionHeading title="FAQ">
          <Button
            variant="ghost"
            label="Get in touch"
            onPress={() => navigation.navigate('Contact')}
            style={styles.contact}
          />
        </SectionHeading>
        <FaqList allowsMultiple questions={questions} />
      </View>
    </NativePage>
  );
}

/**
 * `back` and `contact` drop their side padding so that their labels line up with the edges of the
 * content. `alignSelf` keeps the back button as narrow as its label, and the negative margin moves
 * it up by 12.
 */
const styles = StyleSheet.create({
  panel: { gap: 12 },
  back: { alignSelf: 'flex-start', marginTop: -12, paddingHorizontal: 0 },
  eyebrow: { color: Colors.errorLight },
  questions: { gap: 4 },
  contact: { paddingHorizontal: 0 },
});
