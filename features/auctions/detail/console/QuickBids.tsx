/*
 * Shows the suggested bids as a row of buttons that scrolls sideways. The row keeps no selection
 * of its own: a press reports the amount through `onChoose`, `BidControls` writes it into the text
 * field, and the field's value comes back as `chosen`. Typing a suggested amount by hand therefore
 * marks its button too.
 */
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { formatPounds } from '@/core/formats';
import type { QuickBid } from '@/features/auctions/detail/bidRules';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

interface QuickBidsProps {
  bids: QuickBid[];
  /** The amount in the text field. */
  chosen: number;
  onChoose: (amount: number) => void;
}

/** Below this height, smaller buttons leave more room for the vehicle. */
const SMALL_WINDOW_HEIGHT = 640;

/** Pressing an amount fills in the text field, but doesn't place a bid. */
export function QuickBids({ bids, chosen, onChoose }: QuickBidsProps) {
  // The hook renders the row again when the window size changes, for example after rotation. A
  // height of exactly 640 still gets the normal buttons.
  const isSmallWindow = useWindowDimensions().height < SMALL_WINDOW_HEIGHT;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      style={styles.scroller}
      contentContainerStyle={styles.bids}
    >
      {bids.map(({ amount, step, isTooLow }) => {
        const price = formatPounds(amount, 'asGiven');
        // Both sides are numbers, so the text "700.00" marks the button for 700. Text that isn't a
        // number, such as "1,500", arrives as `NaN`, which equals nothing and marks no button.
        const isChosen = amount === chosen;
        return (
          <Pressable
            key={step}
            role="button"
            aria-label={`Select bid amount ${price}`}
            aria-selected={isChosen}
            disabled={isTooLow}
            onPress={() => onChoose(amount)}
            style={[
              styles.bid,
              isSmallWindow && styles.compact,
              isChosen && styles.chosen,
              isTooLow && styles.disabled,
            ]}
          >
            <AppText kind="fact">{step}</AppText>
            <AppText kind="tableFigure" style={styles.amount}>
              {price}
            </AppText>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

/**
 * The negative margin and the equal padding cancel out: the buttons line up with the content above
 * but can scroll through the 20 on either side. `flexGrow` lets them fill the row when they all
 * fit.
 */
const styles = StyleSheet.create({
  scroller: { flexGrow: 0, flexShrink: 0, marginHorizontal: -20 },
  bids: { flexGrow: 1, gap: 8, paddingHorizontal: 20 },
  bid: {
    flexGrow: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
  compact: { minHeight: 40, paddingVertical: 2 },
  chosen: { borderColor: Colors.accent, backgroundColor: Colors.accentAlpha05 },
  disabled: { opacity: 0.45 },
  amount: { fontSize: 12 },
});
