/*
 * Invites customers to send feedback by email and tells buyers what to check, while showing no
 * reviews or ratings. Both feedback buttons share `writeFeedback`, which opens a draft in the mail
 * app; the page itself sends and stores nothing. The check cards are built from
 * `REVIEW_BUYER_CHECKS`, where each entry supplies the icon, the colour, the texts and the target.
 * Those targets go through `navigateToTarget`, while the fixed buttons name their screens through
 * `navigation`.
 */
import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { COMPANY_CONTACT } from '@/core/companyContact';
import { mailtoUrl } from '@/core/contactUrls';
import { navigateToTarget } from '@/core/navigationRef';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { infoStyles } from '@/navigation/layouts/infoStyles';
import { PublicInfoPage } from '@/navigation/layouts/PublicInfoPage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { LinkButton } from '@/ui/LinkButton';
import { Section } from '@/ui/Section';
import { InfoHero } from './parts/InfoHero';
import { REVIEW_BUYER_CHECKS } from './reviews/buyerChecks';

/**
 * The same address goes into the mail link and into the message, so the two can't drift apart.
 */
const { email } = COMPANY_CONTACT;

/**
 * The subject is written already percent-encoded, with `%20` for each space, and new wording has
 * to be encoded in the same way. The `?` starts the query, so this relies on `mailtoUrl` returning
 * a link without one; a further field such as a body would follow with `&`. The message spells out
 * the address so that a reader can write to it by hand.
 */
const writeFeedback = () =>
  openUrlOrAlert(`${mailtoUrl(email)}?subject=Velostra%20customer%20feedback`, {
    title: 'Email Velostra',
    message: `Send your feedback to ${email}.`,
  });

/**
 * The notice states that the page has no review feed and no star average. Anyone who adds either
 * must rewrite that text in the same change, or the page will contradict itself.
 */
export function ReviewsScreen() {
  const navigation = useNavigation();
  // The check cards make translucent shades by adding two hex digits to `colour`: `20` is 32 of
  // 255, about 13% opacity, and `40` is 64 of 255, about 25%. `#123456` thus becomes `#12345620`.
  // This works only for six-digit hex colours; a short form such as `#abc`, a named colour or an
  // `rgba()` string would give an invalid value. The entries' titles are the React keys, so two
  // checks can't share one.
  return (
    <PublicInfoPage breadcrumb="Reviews & feedback" navigation={navigation}>
      <InfoHero
        eyebrow="CUSTOMER EXPERIENCES MATTER"
        title="Velostra reviews and customer feedback"
        subtitle="Buying or selling a car is a significant decision. We welcome genuine experiences, questions and concerns, and believe that any published review should have a source that can be traced."
        tintEnd={cardTint(Colors.infoBlueAlpha08)}
      >
        <View style={infoStyles.actions}>
          <Button fullWidth label="Share your experience" onPress={writeFeedback} />
          <Button
            fullWidth
            variant="outline"
            label="Browse used cars"
            onPress={() => navigation.navigate('Tabs', { screen: 'Search' })}
          />
        </View>
      </InfoHero>

      <View style={[infoStyles.panel, styles.notice]}>
        <Ionicons name="shield-checkmark-outline" size={28} color={Colors.warning} />
        <AppText kind="section">Our approach to genuine reviews</AppText>
        <AppText>
          This page has no feed of sourced reviews and no calculated star average, and we do not fill the gap
          with invented quotes, names, star ratings or customer counts. Before we publish authenticated
          reviews, they need a proper source and the permission of the people who wrote them.
        </AppText>
      </View>

      <Section
        eyebrow="CONFIDENCE THROUGH INFORMATION"
        title="What to check before buying"
        text="A testimonial cannot replace a check of the individual car and its seller. Take these steps alongside your own inspection and research."
      >
        {REVIEW_BUYER_CHECKS.map(({ icon, colour, title, description, label, screen, params }) => (
          <LinearGradient
            key={title}
            colors={[`${colour}20`, Colors.bgCard]}
            end={{ x: 1, y: 1 }}
            style={[infoStyles.panel, styles.check, { borderColor: `${colour}40` }]}
          >
            <View style={[infoStyles.icon, { backgroundColor: colour }]}>
              <Ionicons name={icon} size={24} color={Colors.onAccent} />
            </View>
            <View style={styles.texts}>
              <AppText kind="cardTitle">{title}</AppText>
              <AppText>{description}</AppText>
            </View>
            <LinkButton label={label} onPress={() => navigateToTarget({ name: screen, params })} />
          </LinearGradient>
        ))}
      </Section>

      <View style={infoStyles.panel}>
        <Ionicons name="search" size={28} color={Colors.accent} />
        <AppText kind="section">Use independent vehicle checks</AppText>
        <AppText>
          Before you commit to a purchase, verify the registration and identity of the vehicle, go through its
          DVLA and MOT information, consider an independent history check, and inspect the vehicle or have it
          inspected. Make sure that the listing matches the car and its documents.
        </AppText>
        <AppText>
          Velostra does not require you to buy a vehicle history report. Independent checks are your own
          choice.
        </AppText>
        <Button
          fullWidth
          variant="outline"
          label="Compare used-car body types"
          onPress={() => navigation.navigate('CarBodyGuide')}
        />
      </View>

      <LinearGradient
        colors={[cardTint(Colors.accentAlpha12), '#7c3aed18']}
        end={{ x: 1, y: 1 }}
        style={infoStyles.panel}
      >
        <Ionicons name="checkmark-circle-outline" size={28} color={Colors.accent} />
        <AppText kind="section">Tell us about your experience</AppText>
        <AppText>
          Have you bought, sold or used a service on Velostra? Email us the link to the listing, a short
          description of what happened, and the date. Please do not send passwords, pictures of identity
          documents or bank account details. Feedback by email is not published automatically as a review.
        </AppText>
        <Button fullWidth label="Email Velostra feedback" onPress={writeFeedback} />
      </LinearGradient>
    </PublicInfoPage>
  );
}

/**
 * These styles come after `infoStyles.panel` in their arrays, and later entries win. That is how
 * `notice` replaces the panel's colours, and how `check` makes its background transparent, so that
 * the see-through start of the gradient isn't mixed with a panel colour beneath it. In the check
 * cards, the border colour comes last of all because it differs per entry.
 */
const styles = StyleSheet.create({
  notice: { borderColor: Colors.warningAlpha30, backgroundColor: cardTint(Colors.warningAlpha06) },
  check: { gap: 12, paddingBottom: 8, backgroundColor: 'transparent' },
  texts: { gap: 4 },
});
