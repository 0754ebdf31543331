/*
 * Shows listing packages as a group of radio cards, one of which can be chosen. `PackagePicker`
 * holds no state: it marks the card whose id equals `chosen` and reports a press through
 * `onChoose`, so the parent must pass the new tier back for the selection to move. Each card takes
 * its texts and accent colour from its package.
 */
import { StyleSheet, View } from 'react-native';
import type { BadgeTier } from '@/data/listings/apiListing';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import type { ListingPackage } from './listingPackages';

interface PackagePickerProps {
  label: string;
  packages: readonly ListingPackage[];
  /**
   * If no package in the list has this tier, no card is marked.
   */
  chosen: BadgeTier;
  onChoose: (tier: BadgeTier) => void;
}

export const PackagePicker = ({ label, packages, chosen, onChoose }: PackagePickerProps) => (
  <View role="radiogroup" aria-label={label} style={styles.packages}>
    {packages.map((listingPackage) => (
      <PackageCard
        key={listingPackage.id}
        listingPackage={listingPackage}
        isChosen={listingPackage.id === chosen}
        onPress={() => onChoose(listingPackage.id)}
      />
    ))}
  </View>
);

interface PackageCardProps {
  listingPackage: ListingPackage;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * Packages without an entry get no tag of this kind, but still show "Selected" when chosen.
 */
const tags: Partial<Record<ListingPackage['id'], string>> = { STANDARD: 'Standard', PREMIUM: 'Best Value' };

function PackageCard({ listingPackage, isChosen, onPress }: PackageCardProps) {
  // The texts in `features` serve as React keys below, so they must differ within a package.
  const { id, label, price, subtitle, features, accent } = listingPackage;
  const tag = tags[id];
  // The chosen card's background is its accent colour with `14` appended as the alpha value, about
  // 8% opacity: `#FFAA00` would become `#FFAA0014`. This needs accents written as six-digit hex
  // colours. The `aria-label` combines name, price and subtitle, while `aria-checked` conveys the
  // selection that the icon and colours show.
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={`${label}, ${price}. ${subtitle}`}
      onPress={onPress}
      style={[styles.card, isChosen && { borderColor: accent, backgroundColor: `${accent}14` }]}
    >
      <View style={styles.header}>
        <Ionicons
          name={isChosen ? 'checkmark-circle' : 'radio-button-off'}
          size={24}
          color={isChosen ? accent : Colors.textMuted}
        />
        {id === 'FREE' ? <Ionicons name="hammer-outline" size={18} color={accent} /> : null}
        <AppText kind="cardTitle" style={[styles.label, { color: accent }]}>
          {label}
        </AppText>
        <AppText kind="figure" style={{ color: accent }}>
          {price}
        </AppText>
      </View>
      <AppText kind="note">{subtitle}</AppText>
      {tag || isChosen ? (
        <View style={styles.tags}>
          {tag ? <Tag text={tag} accent={accent} /> : null}
          {isChosen ? <Tag text="Selected" accent={accent} /> : null}
        </View>
      ) : null}
      {features.map((feature) => (
        <View key={feature} style={styles.feature}>
          <Ionicons name="checkmark" size={16} color={Colors.success} />
          <AppText kind="note" style={styles.text}>
            {feature}
          </AppText>
        </View>
      ))}
    </Pressable>
  );
}

const Tag = ({ text, accent }: { text: string; accent: string }) => (
  <View style={[styles.tag, { borderColor: accent }]}>
    <AppText kind="caption" style={{ color: accent }}>
      {text}
    </AppText>
  </View>
);

/**
 * A card has a border of the same width whether chosen or not, so choosing one changes colours
 * without moving its content. `label` takes up the free width of the header, which pushes the
 * price to the right edge.
 */
const styles = StyleSheet.create({
  packages: { gap: 12 },
  card: { gap: 8, padding: 14, borderWidth: 1, borderColor: Colors.border, borderRadius: Radius.inline },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: { paddingHorizontal: 8, paddingVertical: 4, borderWidth: 1, borderRadius: Radius.pill },
  feature: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  text: { flex: 1, color: Colors.textSecondary },
});
