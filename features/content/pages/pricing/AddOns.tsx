/*
 * Lists the optional extras from `ADD_ONS`, one card each, and ends with a note about the sale
 * money. The tint of an icon is its colour with an alpha of `1a`, about 10%: `#3b82f6` becomes
 * `#3b82f61a`.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { IconTile } from '@/ui/IconTile';
import { StatusNote } from '@/ui/StatusNote';
import { ADD_ONS } from './pricingPlans';

export const AddOns = () => (
  <>
    {ADD_ONS.map(({ icon, color, title, text, price, duration }) => (
      <Card key={title} padded style={styles.extra}>
        <IconTile icon={icon} color={color} tint={`${color}1a`} />
        <View style={styles.texts}>
          <View style={styles.top}>
            <AppText kind="cardTitle" style={styles.title}>
              {title}
            </AppText>
            <View style={styles.price}>
              <AppText kind="figure">{price}</AppText>
              {duration ? <AppText kind="caption">{duration}</AppText> : null}
            </View>
          </View>
          <AppText>{text}</AppText>
        </View>
      </Card>
    ))}
    <StatusNote
      tone="good"
      icon="lock-closed-outline"
      title="Vehicle sale money stays between buyer and seller."
      text="Velostra does not receive or hold the vehicle purchase price."
    />
  </>
);

/**
 * The title starts from a width of 120 and takes the free space, which pushes the price to the
 * right. If both don't fit on one line, the price wraps below the title.
 */
const styles = StyleSheet.create({
  extra: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  top: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 4 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 120 },
  price: { alignItems: 'flex-end', gap: 2 },
});
