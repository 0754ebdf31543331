/*
 * Lays out the customer pricing page: plan cards in a grid, then benefits, add-ons, a card that
 * sends traders to their own page, and questions. The grid depends on the window: `planColumns`
 * turns width and text size into a number of columns, and the plans are cut into rows of that
 * length. Tapping a card leads to `SellLanding` with params derived from the plan's `id`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { NativePage } from '@/navigation/layouts/NativePage';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FaqList } from '@/ui/FaqList';
import { Ionicons } from '@/ui/icons';
import { Section } from '@/ui/Section';
import { PageTint } from './parts/PageTint';
import { AddOns } from './pricing/AddOns';
import { Benefits } from './pricing/Benefits';
import { PartnerAccountButton } from './pricing/PartnerAccountButton';
import { PlanCard } from './pricing/PlanCard';
import { PRICING_FAQ, PRICING_PLANS, type PricingPlan, planColumns } from './pricing/pricingPlans';

/**
 * Built once when the module loads, since it depends on no props or state; each render reuses the
 * same element.
 */
const pill = (
  <Badge tone="current" icon={<Ionicons name="sparkles" size={12} color={Colors.errorLight} />}>
    SIMPLE CUSTOMER PRICING
  </Badge>
);

export function PricingScreen() {
  const navigation = useNavigation();
  // The text size counts as well as the width, since larger text needs wider cards. A change to
  // either one renders the screen again with new columns.
  const { width, fontScale } = useWindowDimensions();
  const columns = planColumns(width, fontScale);
  // The filter keeps the plan that opens each row, and the map's own index then counts rows, not
  // plans. With five plans in two columns, indexes 0, 2 and 4 survive and the slices are 0–2, 2–4
  // and 4–6, the last holding a single plan. `columns` must be at least 1: with 0, the remainder
  // is `NaN` and no row is left.
  const rows = PRICING_PLANS.filter((_, index) => index % columns === 0).map((first, row) => ({
    id: first.id,
    plans: PRICING_PLANS.slice(row * columns, (row + 1) * columns),
  }));

  // The plan's `id` decides the route. `auction` goes without a badge tier; any other `id` becomes
  // a retail listing with the `id` in capitals as its tier, so `basic` would be sent as `BASIC`.
  // Renaming an `id` therefore changes what `SellLanding` receives.
  const choose = ({ id }: PricingPlan) =>
    navigation.navigate(
      'SellLanding',
      id === 'auction'
        ? { listingType: 'AUCTION' }
        : { listingType: 'CLASSIFIED', badgeTier: id.toUpperCase() },
    );

  // Each row's key is the `id` of its first plan. When the number of columns changes, a card that
  // moves to another row is mounted afresh and loses any state of its own.
  return (
    <NativePage
      eyebrow={pill}
      title="Simple, transparent pricing for every way you sell."
      subtitle="Auction for free, or choose the retail package that fits your car. Retail buyers pay no Velostra buyer fee."
    >
      <PageTint />
      <View style={styles.plans}>
        {rows.map(({ id, plans }) => (
          <View key={id} style={styles.row}>
            {plans.map((plan) => (
              <PlanCard key={plan.id} plan={plan} onChoose={() => choose(plan)} />
            ))}
          </View>
        ))}
      </View>
      <Benefits />
      <Section
        title="Optional Add-Ons"
        text="Optional extras for Auction, Basic and Standard; Premium already includes a vehicle history report and the first 28-day Featured Boost."
      >
        <AddOns />
      </Section>
      <Card padded style={styles.partners}>
        <View style={styles.mark}>
          <Ionicons name="checkmark-circle" size={16} color={Colors.errorLight} />
          <AppText kind="caption" style={styles.red}>
            MOTOR TRADE & PARTNER ACCOUNTS
          </AppText>
        </View>
        <AppText kind="section">Are you a motor trader or automotive business?</AppText>
        <AppText>
          Trader auction pricing and Partner Account information are kept on a separate business page.
        </AppText>
        <Button
          fullWidth
          size="lg"
          label="View Trader Pricing"
          icon="arrow-forward"
          iconPosition="right"
          onPress={() => navigation.navigate('TraderPricing')}
        />
        <PartnerAccountButton variant="outline" />
      </Card>
      <Section eyebrow="QUESTIONS" title="Frequently Asked Questions">
        <FaqList allowsMultiple questions={PRICING_FAQ} />
      </Section>
    </NativePage>
  );
}

/**
 * `flexShrink` in `red` lets the caption wrap beside its icon; text in a row doesn't shrink by
 * default in React Native and could run past the card's edge.
 */
const styles = StyleSheet.create({
  plans: { gap: 20 },
  row: { flexDirection: 'row', gap: 20 },
  partners: { gap: 12 },
  mark: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  red: { flexShrink: 1, color: Colors.errorLight },
});
