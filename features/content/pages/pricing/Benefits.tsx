/*
 * Shows the entries of `BENEFITS` as rows of one card, each with a muted icon beside a title and a
 * caption. The texts take the remaining width, so a long caption wraps instead of pushing past the
 * edge.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { RowsCard } from '@/ui/RowsCard';
import { BENEFITS } from './pricingPlans';

export const Benefits = () => (
  <RowsCard>
    {BENEFITS.map(({ icon, title, caption }) => (
      <View key={title} style={styles.benefit}>
        <Ionicons name={icon} size={22} color={Colors.textMuted} />
        <View style={styles.texts}>
          <AppText kind="rowTitle">{title}</AppText>
          <AppText kind="fact">{caption}</AppText>
        </View>
      </View>
    ))}
  </RowsCard>
);

const styles = StyleSheet.create({
  benefit: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 14 },
  texts: { flex: 1, gap: 4 },
});
