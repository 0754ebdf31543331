import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { ChoiceRow } from '@/ui/ChoiceRow';
import { SL } from './SL';

interface YesNoRowProps {
  label: string;
  /** `null` if there is no answer. */
  value: boolean | null;
  onChange: (value: boolean) => void;
  required?: boolean;
  error?: string | null;
}

export const YesNoRow = ({ label, value, onChange, required, error }: YesNoRowProps) => (
  <View style={styles.field}>
    <SL label={label} required={required} />
    <View role="radiogroup" aria-label={label} style={styles.answers}>
      {[true, false].map((answer) => (
        <View key={String(answer)} style={styles.answer}>
          <ChoiceRow
            label={answer ? 'Yes' : 'No'}
            isChosen={value === answer}
            onPress={() => onChange(answer)}
          />
        </View>
      ))}
    </View>
    {error ? <AppText kind="error">{error}</AppText> : null}
  </View>
);

const styles = StyleSheet.create({
  field: { gap: 8 },
  answers: { flexDirection: 'row', gap: 10 },
  answer: { flex: 1 },
});
