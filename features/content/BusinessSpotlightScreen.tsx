/*
 * Shows panels for partner businesses from a list that is built into the app, so there is no
 * loading state. The optional slug in the route narrows the list to one business. Each panel
 * offers an e-mail button and, where there is a website, a link to it. A button below the panels
 * leads to the contact screen.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { mailtoUrl } from '@/core/contactUrls';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { NativePage } from '@/navigation/layouts/NativePage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { BulletItem } from './pages/parts/BulletItem';
import { nativePartners, type SpotlightPartner } from './shared/nativePartners';

export function BusinessSpotlightScreen() {
  const navigation = useNavigation();
  const slug = useRoute<RouteProp<MainStackParamList, 'BusinessSpotlight'>>().params?.slug;
  // Without a slug the filter keeps every partner. With a slug it keeps the matching one, and an
  // unknown slug leaves an empty list, for which the page says that the profile is unavailable.
  // The slug is also the React key, so it must be unique in the list.
  const partners = nativePartners.filter((partner) => !slug || partner.slug === slug);
  return (
    <NativePage title="Business Spotlight">
      <AppText>
        Independent automotive businesses featured by Velostra. Contact each provider directly to confirm its
        services, prices and terms.
      </AppText>
      {partners.map((partner) => (
        <PartnerPanel key={partner.slug} partner={partner} />
      ))}
      {partners.length ? null : <AppText>This business profile is unavailable.</AppText>}
      <Button variant="outline" label="Contact Velostra" onPress={() => navigation.navigate('Contact')} />
    </NativePage>
  );
}

/**
 * Draws one partner. The price note and the website button are left out when their values are
 * empty. Each highlight is its own React key, so a partner can't list the same text twice. If no
 * mail app opens, the alert shows the e-mail address itself, so that the user can still write to
 * it by other means. A failed website link only asks to try again.
 */
function PartnerPanel({ partner }: { partner: SpotlightPartner }) {
  const { name, email, website, priceNote } = partner;
  return (
    <Card padded style={styles.panel}>
      <View style={styles.heading}>
        <AppText kind="caption">{partner.category}</AppText>
        <AppText kind="section">{name}</AppText>
        <AppText kind="rowTitle">{partner.strapline}</AppText>
      </View>
      <AppText>{partner.summary}</AppText>
      <View style={styles.highlights}>
        {partner.highlights.map((highlight) => (
          <BulletItem key={highlight}>
            <AppText>{highlight}</AppText>
          </BulletItem>
        ))}
      </View>
      {priceNote ? <AppText kind="note">{priceNote}</AppText> : null}
      <Button
        label={`Email ${name}`}
        onPress={() =>
          openUrlOrAlert(mailtoUrl(email), { title: 'Could not open your mail app', message: email })
        }
      />
      {website ? (
        <Button
          variant="outline"
          label={`Visit ${name}`}
          onPress={() =>
            openUrlOrAlert(website, { title: 'Could not open link', message: 'Please try again.' })
          }
        />
      ) : null}
    </Card>
  );
}

/**
 * The panel separates its groups by 16, while the lines within the heading and the highlights are
 * only 4 apart and read as one block.
 */
const styles = StyleSheet.create({
  panel: { gap: 16 },
  heading: { gap: 4 },
  highlights: { gap: 4 },
});
