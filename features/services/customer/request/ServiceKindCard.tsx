/*
 * Shows a titled group of options, one of them chosen, for whichever table of keys and labels the
 * caller passes. The parent owns the choice: a press hands over a key, and the rows change only
 * when a new `chosen` comes in.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { ChoiceRow } from '@/ui/ChoiceRow';

interface ServiceKindCardProps<Kind extends string> {
  title: string;
  /**
   * Maps each key to its label. The rows follow the order of `Object.entries`, so reordering the
   * table reorders the card.
   */
  kinds: Record<Kind, string>;
  chosen: Kind;
  onChoose: (kind: Kind) => void;
}

export const ServiceKindCard = <Kind extends string>({
  title,
  kinds,
  chosen,
  onChoose,
}: ServiceKindCardProps<Kind>) => (
  <Card padded style={styles.card}>
    <AppText kind="cardTitle">{title}</AppText>
    <View role="radiogroup" aria-label={title} style={styles.choices}>
      {(Object.entries(kinds) as [Kind, string][]).map(([kind, label]) => (
        <ChoiceRow
          key={kind}
          label={kind === chosen ? `${label} — selected` : label}
          isChosen={kind === chosen}
          onPress={() => onChoose(kind)}
        />
      ))}
    </View>
  </Card>
);

const styles = StyleSheet.create({ card: { gap: 12 }, choices: { gap: 8 } });
