import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toggled } from './ChoiceChips';
import { FoldHeading } from './FoldHeading';
import { RowsCard } from './RowsCard';

import { Words } from './Words';

interface QuestionsProps {
  questions: readonly { question: string; answer: string }[];
  /** The place of the one that is open at first. */
  first?: number;
  /** Any number may be open. Else one that opens closes the one before it. */
  several?: boolean;
}

/** Questions whose answers fold open. */
export function Questions({ questions, first, several = false }: QuestionsProps) {
  const [open, setOpen] = useState<readonly number[]>(first === undefined ? [] : [first]);
  return (
    <RowsCard>
      {questions.map(({ question, answer }, place) => {
        const isOpen = open.includes(place);
        return (
          <View key={question}>
            <FoldHeading
              title={question}
              isOpen={isOpen}
              onPress={() => setOpen(toggled(several || isOpen ? open : [], place))}
              style={styles.question}
            />
            {isOpen ? <Words style={styles.answer}>{answer}</Words> : null}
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
