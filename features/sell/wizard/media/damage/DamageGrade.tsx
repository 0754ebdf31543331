import { StyleSheet, View } from 'react-native';
import { countOf } from '@/core/formats';
import {
  computeExteriorGradeFromDefectCount,
  EXTERIOR_GRADE_OPTIONS,
} from '@/data/listings/catalogue/exteriorGrades';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

/** What buyers read of the vehicle's outside. */
export function DamageGrade() {
  const count = useSellForm(({ damageRecords }) => damageRecords.length);
  const grade = computeExteriorGradeFromDefectCount(count);
  const { label } = EXTERIOR_GRADE_OPTIONS[grade - 1] ?? { label: 'Unknown' };
  return (
    <View aria-live="polite" style={styles.box}>
      <View style={styles.texts}>
        <Words kind="rowTitle">{`Grade ${grade} — ${label}`}</Words>
        <Words kind="note">{`Automatically calculated from ${countOf(count, 'reported defect')}.`}</Words>
      </View>
      <Words kind="price" aria-hidden style={styles.grade}>
        {grade}
      </Words>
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
