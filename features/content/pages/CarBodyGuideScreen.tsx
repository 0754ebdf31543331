/*
 * Renders a scrolling buying guide: a hero, one card for each entry of `nativeBodyTypes`, a
 * section of recent cars and a panel of general checks. A single `browse` callback serves the hero
 * button, `RecentCars` and the last button, so all three open the Search tab in the same way. The
 * cards don't use it, because each one starts a search for its own body type. `RecentCars` loads
 * its own data and can render nothing, so the rest of the page never waits for it.
 */
import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { infoStyles } from '@/navigation/layouts/infoStyles';
import { PublicInfoPage } from '@/navigation/layouts/PublicInfoPage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Section } from '@/ui/Section';
import { BodyTypeCard } from './bodyTypes/BodyTypeCard';
import { nativeBodyTypes } from './bodyTypes/nativeBodyTypes';
import { RecentCars } from './bodyTypes/RecentCars';
import { InfoHero } from './parts/InfoHero';

/**
 * The hero text speaks of eight styles, but the cards come from `nativeBodyTypes`. Adding or
 * removing an entry there means changing that word too. The £1 listing price in the lower panel is
 * also plain text, not a value read from the pricing data.
 */
export function CarBodyGuideScreen() {
  const navigation = useNavigation();
  // Hands the Search screen no params, in keeping with the hero's promise that a search leaves the
  // reader's filters alone.
  const browse = () => navigation.navigate('Tabs', { screen: 'Search' });
  return (
    <PublicInfoPage breadcrumb="Used car body types" navigation={navigation}>
      <InfoHero
        eyebrow="UK USED-CAR BUYING GUIDE"
        title="Find the right body type for your next used car"
        subtitle="From city hatchbacks to family SUVs and practical estates, the right shape depends on how you drive. Compare eight common UK vehicle styles, see what to check and search current listings without changing your filters."
      >
        <Button fullWidth label="Browse all used cars" onPress={browse} />
      </InfoHero>

      <Section
        title="Compare body types"
        text="These are general buying considerations, not promises about any individual car. Review each listing's actual specifications and condition."
      >
        {nativeBodyTypes.map((type) => (
          <BodyTypeCard key={type.key} type={type} />
        ))}
      </Section>

      <RecentCars onSeeAll={browse} />

      <View style={infoStyles.panel}>
        <AppText kind="section">Checks that matter for every used car</AppText>
        <AppText>
          Whichever body type you prefer, compare the advertised mileage, service history, MOT record,
          condition, insurance and running costs. Check the vehicle's identity and available history
          independently, inspect it in person and make sure the seller has the right to sell. A marketplace
          listing is not a substitute for your own due diligence.
        </AppText>
        <AppText>
          Velostra is a marketplace: buyers pay sellers directly for vehicles. Its seller auction listing is
          free and the basic retail listing costs £1; these are seller options, not extra retail buyer fees.
        </AppText>
        <View style={infoStyles.actions}>
          <Button
            fullWidth
            variant="outline"
            label="How Velostra works"
            onPress={() => navigation.navigate('HowItWorks')}
          />
          <Button
            fullWidth
            variant="outline"
            label="Marketplace fees"
            onPress={() => navigation.navigate('Pricing')}
          />
          <Button fullWidth label="Search used cars" onPress={browse} />
        </View>
      </View>
    </PublicInfoPage>
  );
}
