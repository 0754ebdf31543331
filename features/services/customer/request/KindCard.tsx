/*
 * Renders a titled radio group from a record of kinds and their labels. It is controlled: the
 * parent owns `chosen`, and a press only reports the kind through `onChoose`.
 */
import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/Card';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { Words } from '@/ui/Words';

interface KindCardProps<Kind extends string> {
  title: string;
  /**
   * Maps each kind to its label. The rows follow the order of the object's keys.
   */
  kinds: Record<Kind, string>;
  /**
   * Matched against the keys of `kinds`; the matching row's label gets ' — selected' added.
   */
  chosen: Kind;
  onChoose: (kind: Kind) => void;
}

/** Which kind of transport or inspection it is. */
export const KindCard = <Kind extends string>({ title, kinds, chosen, onChoose }: KindCardProps<Kind>) => (
  <Card padded style={styles.card}>
    <Words kind="cardTitle">{title}</Words>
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
