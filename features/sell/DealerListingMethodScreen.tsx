/*
 * Lets a dealer choose between the listing methods and opens the sell form for the chosen one. The
 * choices and the numbered steps below them come from `listingChoices`, so this screen holds just
 * the layout and the navigation. Each choice carries its own route params, which are passed on
 * unchanged to `SellCarFlow`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Page } from '@/navigation/layouts/Page';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { ListingChoiceCard } from './landing/ListingChoiceCard';
import { DEALER_LISTING_CHOICES, DEALER_LISTING_STEPS } from './landing/listingChoices';

/**
 * Takes no props and keeps no state. A new entry in `DEALER_LISTING_CHOICES` gets its card and
 * navigation without a change here, provided that its `method` is unique, since that is the React
 * key.
 */
export function DealerListingMethodScreen() {
  const navigation = useNavigation();
  // Placed after `styles.content` in the style array, so it overrides the bottom part of that
  // style's `padding: 20`.
  const paddingBottom = usePageBottomPadding();
  return (
    <Page>
      <FormScrollView contentContainerStyle={[styles.content, { paddingBottom }]}>
        <Pressable
          role="button"
          aria-label="Back to dealer stock"
          onPress={() => navigation.goBack()}
          style={styles.back}
        >
          <Ionicons name="arrow-back" size={18} color={Colors.textMuted} />
          <AppText kind="rowTitle">Back to Stock</AppText>
        </Pressable>
        <Card padded style={styles.heading}>
          <AppText kind="caption" style={styles.eyebrow}>
            CHOOSE YOUR LISTING METHOD
          </AppText>
          <AppText kind="pageTitle">Choose How You Want to Sell</AppText>
          <AppText>
            Use the free dealer auction for verified motor-trade bids or advertise directly to retail buyers
            from £1.
          </AppText>
        </Card>
        {DEALER_LISTING_CHOICES.map((choice) => (
          <ListingChoiceCard
            key={choice.method}
            choice={choice}
            onPress={() => navigation.navigate('SellCarFlow', choice.params)}
          />
        ))}
        <View style={styles.steps}>
          {DEALER_LISTING_STEPS.map(({ index, title }) => (
            <Card key={title} style={styles.step}>
              <View style={styles.number}>
                <AppText kind="rowTitle" maxFontSizeMultiplier={1.3} style={styles.digit}>
                  {index}
                </AppText>
              </View>
              <AppText kind="fact" maxFontSizeMultiplier={1.6}>
                {title}
              </AppText>
            </Card>
          ))}
        </View>
      </FormScrollView>
    </Page>
  );
}

/**
 * With a 22% base, four steps take 88% of the row and leave 12% for three gaps of 8, so up to four
 * share a row and a fifth would wrap. `number` is a circle of 32 with radius 16; its sizes are
 * minimums, so larger text can stretch it, within the digit's scale limit of 1.3. The heading's
 * margin of -8 narrows the gap of 20 above it to 12.
 */
const styles = StyleSheet.create({
  content: { gap: 20, padding: 20, paddingTop: 8 },
  back: { alignSelf: 'flex-start', minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  heading: { gap: 4, marginTop: -8 },
  eyebrow: { color: Colors.errorLight },
  steps: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  step: {
    flexGrow: 1,
    flexBasis: '22%',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 4,
    paddingVertical: 12,
  },
  number: {
    minWidth: 32,
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: Colors.accent,
  },
  digit: { color: Colors.onAccent },
});
