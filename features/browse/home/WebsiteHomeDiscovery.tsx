/*
 * Renders three blocks of the home page: collection cards, category chips and body type tiles.
 * Their entries come from `searchShortcuts`, and pressing one hands its own `search` value to
 * `openSearch`, while the guide link goes through `navigateToPath`. The pictures are in a module
 * of their own that is imported on demand, so cards and tiles can render with their labels before
 * any picture is there.
 */
import { StyleSheet, View } from 'react-native';
import { useDeferredImport } from '@/core/loading/useDeferredImport';
import { openSearch } from '@/navigation/openSearch';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { LinkButton } from '@/ui/LinkButton';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';
import { HomeHeading } from './HomeHeading';
import { navigateToPath } from './navigateToPath';
import { ShortcutChips } from './ShortcutChips';
import { bodyTypes, categories, collections } from './searchShortcuts';

/**
 * Defined outside the component, so the function keeps the same identity in every render.
 */
const loadImages = () => import('@/assets/images/homeMarketplaceImages');

/**
 * `ShortcutChips` reports only an index, which is looked up in `categories` again. This works
 * because `labels` is mapped from the same array in the same order. Labels are also the React keys
 * of the cards and tiles, so they must be unique within each list.
 */
export function WebsiteHomeDiscovery() {
  // Undefined until the import has finished, so the lookups use `images?.[picture]` and `Photo`
  // has to cope with an undefined `uri`.
  const images = useDeferredImport(loadImages, false)?.homeMarketplaceImages;
  // Affects the collection cards only. A stacked card leaves out `sideBySide`, because in a column
  // `flex: 1` would act on the height instead of the width.
  const isStacked = useLargeText();
  return (
    <>
      <View style={styles.part}>
        <HomeHeading
          eyebrow="DISCOVER YOUR PERFECT CAR"
          title="Find a car that fits your life."
          text="Explore used cars across the UK from verified sellers."
        />
        <LinkButton label="Browse All Cars" onPress={() => openSearch()} />
        <View style={styles.cards}>
          {collections.map(({ label, text, picture, search }) => (
            <Pressable
              key={label}
              role="button"
              onPress={() => openSearch(search)}
              style={[styles.card, isStacked && styles.stacked]}
            >
              <Photo uri={images?.[picture]} icon={null} style={isStacked ? styles.top : styles.side} />
              <View style={[styles.texts, !isStacked && styles.sideBySide]}>
                <AppText kind="cardTitle">{label}</AppText>
                <AppText kind="note">{text}</AppText>
                <View style={styles.bar} />
                <AppText kind="link">Explore cars →</AppText>
              </View>
            </Pressable>
          ))}
        </View>
      </View>
      <View style={styles.part}>
        <AppText kind="sectionCapitals">Browse by category</AppText>
        <ShortcutChips
          labels={categories.map(({ label }) => label)}
          onPress={(index) => openSearch(categories[index]?.search)}
        />
      </View>
      <View style={styles.part}>
        <View>
          <AppText kind="sectionCapitals">Browse by body type</AppText>
          <LinkButton
            label="Read the body type buying guide"
            onPress={() => navigateToPath('/used-car-types')}
          />
        </View>
        <View style={styles.grid}>
          {bodyTypes.map(({ label, picture, search }) => (
            <Pressable key={label} role="button" onPress={() => openSearch(search)} style={styles.cell}>
              <Photo uri={images?.[picture]} icon={null} style={styles.picture} />
              <View style={styles.bar} />
              <AppText kind="rowTitle" maxFontSizeMultiplier={1.5} style={styles.name}>
                {label}
              </AppText>
            </Pressable>
          ))}
        </View>
      </View>
    </>
  );
}

/**
 * `overflow: 'hidden'` clips the pictures to the rounded corners. Without `as const`, its type
 * would widen to `string` and no longer fit a style.
 */
const card = {
  overflow: 'hidden',
  borderWidth: 1,
  borderColor: Colors.border,
  borderRadius: Radius.card,
  backgroundColor: Colors.bgCard,
} as const;

/**
 * The column counts follow from basis, minimum width and gap. In 700 points, a card's 30% is 210,
 * which `minWidth` raises to 260: two need 532 points and fit, three would need 804.
 */
const styles = StyleSheet.create({
  part: { gap: 12 },
  // One column in narrow windows, up to three in wider ones.
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  card: { ...card, flexGrow: 1, flexBasis: '30%', minWidth: 260, minHeight: 150, flexDirection: 'row' },
  side: { width: '40%' },
  texts: { justifyContent: 'center', gap: 6, padding: 16 },
  sideBySide: { flex: 1 },
  // With large text, the picture is above the text.
  stacked: { flexDirection: 'column' },
  top: { width: '100%', height: 150 },
  bar: { width: 32, height: 3, marginVertical: 4, borderRadius: 2, backgroundColor: Colors.accent },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // Two columns in narrow windows, up to four in wider ones.
  cell: {
    ...card,
    flexGrow: 1,
    flexBasis: '22%',
    minWidth: 130,
    alignItems: 'center',
    paddingBottom: 12,
  },
  picture: { width: '100%', aspectRatio: 16 / 9, marginBottom: 8 },
  name: { textAlign: 'center' },
});
