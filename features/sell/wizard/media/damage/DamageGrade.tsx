/*
 * Shows the exterior grade that follows from the number of saved damage records. The seller can't
 * set it here: it is computed again when that number changes, and screen readers announce the
 * change politely.
 */
import { StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import {
  computeExteriorGradeFromDefectCount,
  EXTERIOR_GRADE_OPTIONS,
} from '@/data/listings/catalogue/exteriorGrades';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';

export function DamageGrade() {
  const count = useSellForm(({ damageRecords }) => damageRecords.length);
  const grade = computeExteriorGradeFromDefectCount(count);
  // Grades count from 1 and the options from 0, so grade 1 takes the option at index 0. The
  // options must stay in grade order. A grade without an option gets "Unknown". The large number
  // is hidden from screen readers because the title already contains it.
  const { label } = EXTERIOR_GRADE_OPTIONS[grade - 1] ?? { label: 'Unknown' };
  return (
    <View aria-live="polite" style={styles.box}>
      <View style={styles.texts}>
        <AppText kind="rowTitle">{`Grade ${grade} — ${label}`}</AppText>
        <AppText kind="note">{`Automatically calculated from ${pluralize(count, 'reported defect')}.`}</AppText>
      </View>
      <AppText kind="price" aria-hidden style={styles.grade}>
        {grade}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: Radius.inline,
    backgroundColor: Colors.whiteAlpha05,
  },
  texts: { flex: 1, gap: 2 },
  grade: { color: Colors.warning },
});
