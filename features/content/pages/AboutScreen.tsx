/*
 * Presents the company page: its story, the routes for sellers, buyers and businesses, its
 * principles, contact details and common questions. The longer lists come from `aboutTexts` and
 * the address and phone number from `COMPANY_CONTACT`, while the rest of the wording is written
 * here. The screen has no state; its buttons either navigate, open the search or start a phone
 * call.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { COMPANY_CONTACT } from '@/core/companyContact';
import { telUrl } from '@/core/contactUrls';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { NativePage } from '@/navigation/layouts/NativePage';
import { openSearch } from '@/navigation/openSearch';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { FaqList } from '@/ui/FaqList';
import { LinkButton } from '@/ui/LinkButton';
import { Section } from '@/ui/Section';
import { ABOUT_FAQ, differences, trustPrinciples } from './about/aboutTexts';
import { KeyPoints } from './parts/KeyPoints';

/**
 * The number comes in two forms: `phoneDial` goes into the `tel:` link, and `phoneDisplay` is the
 * one that people read.
 */
const { addressLines, phoneDial, phoneDisplay } = COMPANY_CONTACT;

/**
 * Needs nothing from the component, so it sits outside and is not created again on each render.
 * The message repeats the number in its readable form, so that it can still be dialled by hand
 * where the link can't be opened.
 */
const call = () =>
  openUrlOrAlert(telUrl(phoneDial), { title: 'Contact Velostra', message: `Call ${phoneDisplay}.` });

export function AboutScreen() {
  const navigation = useNavigation();
  // Wrapped in a function so that whatever a button passes to `onPress` does not reach
  // `openSearch` as an argument. The top buttons, the buyers' card and the last row share it.
  const browse = () => openSearch();
  // Passes no `listingType`, unlike the button on the auction guide, because the seller has not
  // chosen between auction and retail here.
  const sell = () => navigation.navigate('SellLanding');

  // Built inside the component because the `open` functions need `navigation`. The titles are used
  // as React keys and must differ from one another.
  const journeys = [
    {
      title: 'For sellers',
      text: 'Choose between the auction and the retail route, create your listing, and deal directly with the successful buyer.',
      action: 'Explore selling',
      open: sell,
    },
    {
      title: 'For buyers',
      text: 'Browse live vehicles, compare them, and use the details and checks of each listing before you agree to buy.',
      action: 'Browse vehicles',
      open: browse,
    },
    {
      title: 'For automotive businesses',
      text: 'Run your business from one Partner Account with its approved capabilities, among them Vehicle Dealer and supported Brevanta services.',
      action: 'Explore Brevanta',
      open: () => navigation.navigate('Services'),
    },
  ];

  // The address lines also serve as their own keys, so no two of them may be the same.
  return (
    <NativePage
      eyebrow="ABOUT VELOSTRA"
      title="A clearer way to connect the UK vehicle marketplace"
      subtitle="Velostra brings buying, selling, dealer access and automotive services together in one place, and keeps it clear who is responsible for what."
    >
      <View style={styles.actions}>
        <LinkButton label="Browse cars" onPress={browse} />
        <LinkButton label="Sell a car" onPress={sell} />
      </View>

      <Section eyebrow="OUR STORY" title="Built around a simple marketplace problem">
        <AppText>
          Buying or selling a used vehicle usually means moving between advertising sites, dealer channels,
          vehicle checks and separate service providers. Velostra brings these journeys together without
          claiming to be the buyer, the seller, the lender or the warranty provider.
        </AppText>
        <AppText>
          The result is a marketplace with a distinct route for retail listings, for dealer auctions and for
          supporting services. In each of them, the people who complete the deal keep their own
          responsibilities.
        </AppText>
        <Card padded style={styles.card}>
          <AppText kind="cardTitle">Marketplace, not middleman</AppText>
          <AppText>
            We provide the digital tools. The money for a sale passes directly between buyer and seller.
          </AppText>
        </Card>
      </Section>

      <Section eyebrow="WHAT THE PLATFORM DOES" title="Different journeys, one connected platform">
        {journeys.map(({ title, text, action, open }) => (
          <Card key={title} style={styles.journey}>
            <AppText kind="cardTitle">{title}</AppText>
            <AppText>{text}</AppText>
            <LinkButton label={action} onPress={open} />
          </Card>
        ))}
      </Section>

      <Section
        eyebrow="HOW WE THINK ABOUT TRUST"
        title="Useful information over empty claims"
        text="Trust comes from clearer information, defined roles and practical checks. It does not come from awards nobody can verify, rankings or made-up statistics."
      >
        <KeyPoints points={trustPrinciples} />
      </Section>

      <Section eyebrow="WHAT MAKES VELOSTRA DIFFERENT" title="Choice without mixing the workflows">
        <KeyPoints points={differences} />
      </Section>

      <View style={styles.company}>
        <Card padded style={styles.card}>
          <AppText kind="cardTitle">Our location</AppText>
          <View>
            {addressLines.map((line) => (
              <AppText key={line}>{line}</AppText>
            ))}
          </View>
        </Card>
        <Card style={styles.journey}>
          <AppText kind="cardTitle">Contact Velostra</AppText>
          <LinkButton label={phoneDisplay} onPress={call} />
          <AppText kind="note" style={styles.hours}>
            Monday – Friday, 9am – 6pm UK time
          </AppText>
        </Card>
      </View>

      <Section eyebrow="COMMON QUESTIONS" title="About the marketplace model">
        <FaqList questions={ABOUT_FAQ} initialIndex={0} />
      </Section>

      <View style={styles.actions}>
        <LinkButton label="How it works" onPress={() => navigation.navigate('HowItWorks')} />
        <LinkButton label="Browse cars" onPress={browse} />
      </View>
    </NativePage>
  );
}

/**
 * `journey` has 6 below instead of 16, because its cards usually end in a `LinkButton`, which
 * brings its own space. The contact card ends in the opening hours instead, so `hours` adds 10 and
 * reaches 16 again. Its -8 outweighs the gap of 4 and draws the hours up towards the phone number.
 * `actions` sets only a `columnGap`, since wrapped buttons are already kept apart by their own
 * space.
 */
const styles = StyleSheet.create({
  // `LinkButton` has its own space above and below its text.
  actions: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24, marginVertical: -12 },
  card: { gap: 4 },
  journey: { gap: 4, paddingTop: 16, paddingHorizontal: 16, paddingBottom: 6 },
  company: { gap: 12 },
  hours: { marginTop: -8, paddingBottom: 10 },
});
