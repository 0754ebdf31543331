/*
 * Draws one pricing plan as a card whose texts and colours come from the `PricingPlan` it is
 * given. The card holds no state and doesn't navigate: a press on its button goes to `onChoose`.
 * The gradient is rendered first and the badge last, so that the content lies over the one and the
 * other lies over the card's edge.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { IconTile } from '@/ui/IconTile';
import { Ionicons } from '@/ui/icons';
import { TickList } from '@/ui/TickList';
import { Radius } from '@/ui/tokens';
import { type PricingPlan, planButtonLabel } from './pricingPlans';

interface PlanCardProps {
  plan: PricingPlan;
  /**
   * Called without the plan, so the caller has to bind it to the right one.
   */
  onChoose: () => void;
}

export function PlanCard({ plan, onChoose }: PlanCardProps) {
  const { id, title, subtitle, price, period, icon, label, border, borderWidth, tint, badge } = plan;
  // Only the auction plan gets the filled button. The arrow's colour follows the same flag, to
  // stay readable on either background.
  const isMain = id === 'auction';
  return (
    <View style={[styles.card, { borderColor: border, borderWidth }]}>
      <LinearGradient colors={[tint, Colors.bgCard]} style={styles.wash} />
      <View style={styles.top}>
        <IconTile icon={icon} color={label} tint={tint} />
        <AppText kind="sectionCapitals" style={[styles.title, { color: label }]}>
          {title}
        </AppText>
      </View>
      <View style={styles.price}>
        <AppText kind="price">{price}</AppText>
        {period ? <AppText kind="note">{period}</AppText> : null}
      </View>
      <AppText kind="rowTitle">{subtitle}</AppText>
      <View style={[styles.rule, { backgroundColor: plan.rule }]} />
      <TickList isColumn items={plan.features} color={plan.check} />
      <View style={styles.space} />
      <Button
        fullWidth
        variant={isMain ? 'primary' : 'outline'}
        label={planButtonLabel(plan)}
        icon={
          <Ionicons name="arrow-forward" size={18} color={isMain ? Colors.onAccent : Colors.textPrimary} />
        }
        onPress={onChoose}
      />
      {badge && plan.badgeIcon ? (
        <View style={[styles.badge, { backgroundColor: plan.badgeColor }]}>
          <Ionicons name={plan.badgeIcon} size={14} color={Colors.onAccent} />
          <AppText kind="caption" maxFontSizeMultiplier={1.3} style={styles.badgeText}>
            {badge}
          </AppText>
        </View>
      ) : null}
    </View>
  );
}

/**
 * The badge is at least 28 high and starts 14 above the card, so it straddles the border. The
 * other 14 lie within the top padding of 28, clear of the title. Whatever holds the card must
 * leave room above it. The gradient rounds its own top corners, because clipping the card with
 * `overflow: 'hidden'` would cut off the badge.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    gap: 12,
    padding: 20,
    paddingTop: 28,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  wash: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 140,
    borderTopLeftRadius: Radius.card,
    borderTopRightRadius: Radius.card,
  },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  rule: { height: 1 },
  // The cards of a row are equally high. This space aligns their buttons.
  space: { flexGrow: 1 },
  badge: {
    position: 'absolute',
    top: -14,
    left: 20,
    right: 20,
    minHeight: 28,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: Radius.pill,
  },
  badgeText: { flexShrink: 1, textAlign: 'center', color: Colors.onAccent },
});
