import { StyleSheet, View } from 'react-native';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { packagesFor } from '@/features/sell/wizard/form/listingPackages';
import { isSettled } from '@/features/sell/wizard/form/settled';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Words } from '@/ui/Words';
import { PackageCard } from './PackageCard';

/** What the listing comes with, and what it costs. */
export function PackageSection() {
  const wizard = useSellWizard();
  const listingType = useSellForm((form) => form.listingType);
  const bodyType = useSellForm((form) => form.bodyType);
  const badgeTier = useSellForm((form) => form.badgeTier);
  if (isSettled(wizard, 'badgeTier')) return null;
  return (
    <SectionBox title="Seller Badges">
      <Words kind="note">
        Boost buyer confidence with trust badges on your listing. Badges increase buyer engagement and sell
        rates.
      </Words>
      <View role="radiogroup" aria-label="Seller Badges" style={styles.packages}>
        {packagesFor({ listingType, bodyType }).map((offer) => (
          <PackageCard
            key={offer.id}
            offer={offer}
            isChosen={offer.id === badgeTier}
            onPress={() => wizard.change({ badgeTier: offer.id })}
          />
        ))}
      </View>
    </SectionBox>
  );
}

const styles = StyleSheet.create({ packages: { gap: 12 } });
