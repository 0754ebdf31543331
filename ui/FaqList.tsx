/*
 * Shows questions in a card and reveals each answer below its heading. The open questions are kept
 * as a list of indexes, which a press updates through `toggleValue`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { toggleValue } from './ChoiceChips';
import { CollapsibleHeading } from './CollapsibleHeading';
import { RowsCard } from './RowsCard';

interface FaqListProps {
  questions: readonly { question: string; answer: string }[];
  initialIndex?: number;
  /** If false, opening a question closes the previous one. */
  allowsMultiple?: boolean;
}

export function FaqList({ questions, initialIndex, allowsMultiple = false }: FaqListProps) {
  // `initialIndex` counts only on the first render. As indexes are stored, reordering `questions`
  // later would open a different answer.
  const [open, setOpen] = useState<readonly number[]>(initialIndex === undefined ? [] : [initialIndex]);
  return (
    <RowsCard>
      {questions.map(({ question, answer }, index) => {
        const isOpen = open.includes(index);
        // Without `allowsMultiple`, a closed question is toggled against an empty list, which
        // drops the previous one: from `[0]`, pressing index 2 gives `[2]`. An open question needs
        // the real list, so that a second press removes it and gives `[]`.
        return (
          <View key={question}>
            <CollapsibleHeading
              title={question}
              isOpen={isOpen}
              onPress={() => setOpen(toggleValue(allowsMultiple || isOpen ? open : [], index))}
              style={styles.question}
            />
            {isOpen ? <AppText style={styles.answer}>{answer}</AppText> : null}
          </View>
        );
      })}
    </RowsCard>
  );
}

const styles = StyleSheet.create({
  question: { paddingVertical: 14 },
  answer: { paddingBottom: 16 },
});
