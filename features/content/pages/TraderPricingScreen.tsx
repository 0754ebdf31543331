/*
 * Shows traders what they pay for an auction win and for a retail purchase, and links to the
 * partner guide, the partner account and the customer prices. The two fee cards share one layout
 * and are drawn from the `fees` array, which also names the tab that each card's button opens. The
 * auction amount comes from the shared `PRICING` data; the other figures on the page are plain
 * text.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { PRICING } from '@/data/pricing';
import { NativePage } from '@/navigation/layouts/NativePage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Section } from '@/ui/Section';
import { TickList } from '@/ui/TickList';
import { FontFamily } from '@/ui/tokens';
import { PartnerAccountButton } from './pricing/PartnerAccountButton';
import { formatShortPrice } from './pricing/pricingPlans';

export function TraderPricingScreen() {
  const navigation = useNavigation();
  // `as const` keeps each `tab` as the literal `Live` or `Search`; as a plain string, it wouldn't
  // pass as a screen name of `Tabs`. It also makes the `points` lists read-only. Only `buyerFee`
  // follows the pricing data: the 72-hour limit, `Free` and the £0 are typed here and have to be
  // edited by hand when the rules change. `label` is the React key of its card, so it must be
  // unique.
  const fees = [
    {
      label: 'Auction purchase',
      amount: formatShortPrice(PRICING.marketplace.auction.buyerFee),
      terms: 'Paid only by the winning verified Trader, within 72 hours of the win',
      points: [
        'No auction buyer fee if you do not win',
        'Seller contact and deal details unlock after the fee is paid',
        'Vehicle purchase price is paid directly to the seller',
        'Velostra does not hold the vehicle purchase funds',
      ],
      action: 'Browse Auctions',
      tab: 'Live',
    },
    {
      label: 'Retail marketplace purchase',
      amount: 'Free',
      terms: '£0 Velostra retail buyer fee',
      points: [
        'Browse retail vehicle listings',
        'Make offers and negotiate with sellers',
        'Pay the seller directly for the vehicle',
        'No Velostra retail buyer fee',
      ],
      action: 'Browse Retail Cars',
      tab: 'Search',
    },
  ] as const;

  // The note further down refers to "the auction fee above", so it has to stay below the fee
  // cards. The last card quotes the £1 retail listing as text, as `CarBodyGuideScreen` and
  // `HowItWorksScreen` do, so a new price means editing each of them. `action` and `tab` belong
  // together: the first is what the button says, the second is where it leads.
  return (
    <NativePage title="Trader pricing, kept separate from customer pricing.">
      <Button
        fullWidth
        variant="outline"
        label="See how to join and what to prepare"
        onPress={() => navigation.navigate('PartnerGuide')}
      />
      <Section
        title="Motor Trade & Partner Accounts"
        text="These are the fees and rules for verified motor traders who use Velostra's auctions and retail marketplace."
      >
        {fees.map(({ label, amount, terms, points, action, tab }) => (
          <Card key={label} padded style={styles.panel}>
            <AppText kind="cardTitle">{label}</AppText>
            <AppText maxFontSizeMultiplier={1.4} style={styles.amount}>
              {amount}
            </AppText>
            <AppText>{terms}</AppText>
            <TickList isColumn items={points} />
            <Button
              fullWidth
              label={action}
              onPress={() => navigation.navigate('Tabs', { screen: tab })}
              style={styles.action}
            />
          </Card>
        ))}
      </Section>
      <Card padded style={styles.panel}>
        <AppText kind="section">One business account for your Velostra services.</AppText>
        <AppText>
          Verified traders use a Partner Account to bid at auction and for the business capabilities that they
          have been approved for. Bidding is enabled once your trader verification is complete.
        </AppText>
        <PartnerAccountButton variant="primary" />
      </Card>
      <AppText kind="note">
        The money for a vehicle does not pass through Velostra. The auction fee above is our platform fee; the
        vehicle price is paid directly to the seller.
      </AppText>
      <Card padded style={styles.panel}>
        <AppText kind="section">Not a motor trader? See customer pricing instead.</AppText>
        <AppText>Customer pricing covers selling by auction, £1 retail listings and retail buying.</AppText>
        <Button
          fullWidth
          variant="outline"
          label="Customer Pricing"
          onPress={() => navigation.navigate('Pricing')}
        />
      </Card>
    </NativePage>
  );
}

/**
 * `amount` is already large at 40, so the screen caps its growth with the system text size at 1.4
 * times, which makes 56 at most. Uncapped, a reader with text at double size would get 80, and a
 * longer price might no longer fit on one line.
 */
const styles = StyleSheet.create({
  panel: { gap: 12 },
  amount: { fontFamily: FontFamily.bold, fontSize: 40, lineHeight: 48, color: Colors.textPrimary },
  action: { marginTop: 4 },
});
