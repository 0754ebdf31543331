import { StyleSheet, View } from 'react-native';
import { inWords } from '@/core/formats';
import { BarRow } from '@/ui/BarRow';
import { Words } from '@/ui/Words';

interface DistributionProps {
  title?: string;
  counts: readonly (readonly [name: string, count: number])[];
}

/** How a total divides into its parts, in the order given. */
export function Distribution({ title, counts }: DistributionProps) {
  const total = counts.reduce((sum, [, count]) => sum + count, 0);
  return (
    <View style={styles.bars}>
      {title ? <Words kind="caption">{title}</Words> : null}
      {counts.map(([name, count]) => {
        const share = total ? count / total : 0;
        return (
          <BarRow
            key={name}
            label={inWords(name)}
            value={`${count} · ${Math.round(share * 100)}%`}
            share={share}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ bars: { gap: 12, paddingVertical: 12 } });
