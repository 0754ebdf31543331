/*
 * Draws a bar for each named count, sized by its share of the sum of all counts.
 */
import { StyleSheet, View } from 'react-native';
import { replaceUnderscores } from '@/core/formats';
import { AppText } from '@/ui/AppText';
import { BarRow } from '@/ui/BarRow';

interface DistributionProps {
  title?: string;
  counts: readonly (readonly [name: string, count: number])[];
}

export function Distribution({ title, counts }: DistributionProps) {
  const total = counts.reduce((sum, [, count]) => sum + count, 0);
  return (
    <View style={styles.bars}>
      {title ? <AppText kind="caption">{title}</AppText> : null}
      {counts.map(([name, count]) => {
        // With a total of zero each share is 0 instead of NaN. Percentages are rounded one by one
        // and may not add up to 100: three counts of 1 show 33% each.
        const share = total ? count / total : 0;
        return (
          <BarRow
            key={name}
            label={replaceUnderscores(name)}
            value={`${count} · ${Math.round(share * 100)}%`}
            share={share}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ bars: { gap: 12, paddingVertical: 12 } });
