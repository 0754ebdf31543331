import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { mailAddress } from '@/core/contactAddresses';
import { openOrTell } from '@/core/openOrTell';
import { NativePage } from '@/navigation/frames/NativePage';
import type { MainRoutes } from '@/navigation/routeParams';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Words } from '@/ui/Words';
import { nativePartners, type SpotlightPartner } from './offered/nativePartners';
import { BulletItem } from './pages/parts/BulletItem';

export function BusinessSpotlightScreen() {
  const navigation = useNavigation();
  const slug = useRoute<RouteProp<MainRoutes, 'BusinessSpotlight'>>().params?.slug;
  const partners = nativePartners.filter((partner) => !slug || partner.slug === slug);
  return (
    <NativePage title="Business Spotlight">
      <Words>
        Independent automotive businesses featured by Velostra. Contact each provider directly to confirm its
        services, prices and terms.
      </Words>
      {partners.map((partner) => (
        <PartnerPanel key={partner.slug} partner={partner} />
      ))}
      {partners.length ? null : <Words>This business profile is unavailable.</Words>}
      <Button variant="outline" label="Contact Velostra" onPress={() => navigation.navigate('Contact')} />
    </NativePage>
  );
}

function PartnerPanel({ partner }: { partner: SpotlightPartner }) {
  const { name, email, website, priceNote } = partner;
  return (
    <Card padded style={styles.panel}>
      <View style={styles.heading}>
        <Words kind="caption">{partner.category}</Words>
        <Words kind="section">{name}</Words>
        <Words kind="rowTitle">{partner.strapline}</Words>
      </View>
      <Words>{partner.summary}</Words>
      <View style={styles.highlights}>
        {partner.highlights.map((highlight) => (
          <BulletItem key={highlight}>
            <Words>{highlight}</Words>
          </BulletItem>
        ))}
      </View>
      {priceNote ? <Words kind="note">{priceNote}</Words> : null}
      <Button
        label={`Email ${name}`}
        onPress={() =>
          openOrTell(mailAddress(email), { title: 'Could not open your mail app', message: email })
        }
      />
      {website ? (
        <Button
          variant="outline"
          label={`Visit ${name}`}
          onPress={() => openOrTell(website, { title: 'Could not open link', message: 'Please try again.' })}
        />
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 16 },
  heading: { gap: 4 },
  highlights: { gap: 4 },
});
