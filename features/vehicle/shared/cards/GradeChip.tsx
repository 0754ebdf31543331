/*
 * Shows the exterior grade of a vehicle as a coloured pill with a dot. The grade is looked up in
 * the shared options, which supply its value and name, and the value then selects the colours. The
 * variant changes the wording, and "full" also changes the size and the font.
 */
import { StyleSheet, View } from 'react-native';
import { EXTERIOR_GRADE_OPTIONS, type ExteriorGrade } from '@/data/listings/catalogue/exteriorGrades';
import { themeMode } from '@/ui/colors';
import { FontFamily, Radius, Type } from '@/ui/tokens';
import { ListingText } from './ListingText';

/** The colour of the grade, and a darker one for text in the light theme. */
const gradeColors: Record<ExteriorGrade, [string, string]> = {
  1: ['#10b981', '#065f46'],
  2: ['#84cc16', '#3f6212'],
  3: ['#f59e0b', '#92400e'],
  4: ['#f97316', '#9a3412'],
  5: ['#ef4444', '#991b1b'],
};

interface GradeChipProps {
  /** From 1 (best) to 5. Other values show nothing. */
  grade: number | string | null | undefined;
  /** The text is "Grade 3" (chip), "Grade 3 — Good" (pill) or "EXTERIOR GRADE 3" (full). */
  variant?: 'chip' | 'pill' | 'full';
}

export function GradeChip({ grade, variant = 'chip' }: GradeChipProps) {
  // Comparing as strings accepts both 3 and "3". Null and undefined become "null" and "undefined",
  // which match no grade.
  const option = EXTERIOR_GRADE_OPTIONS.find(({ value }) => `${value}` === `${grade}`);
  if (!option) return null;
  const { value, label } = option;
  // Each grade needs an entry in `gradeColors`; the `Record` type makes the compiler check this.
  const [colour, lightThemeColor] = gradeColors[value];
  const labels = {
    chip: `Grade ${value}`,
    pill: `Grade ${value} — ${label}`,
    full: `EXTERIOR GRADE ${value}`,
  };
  // Two hex digits are appended as opacity: 55 is 85 of 255, about 33%, and 1A is 26 of 255, about
  // 10%. The colours must therefore stay in the six-digit form. Only the full variant has a spoken
  // label, which adds what the grade doesn't cover.
  return (
    <View
      style={[
        styles.chip,
        variant === 'full' && styles.full,
        { borderColor: `${colour}55`, backgroundColor: `${colour}1A` },
      ]}
    >
      <View style={[styles.dot, { backgroundColor: colour }]} />
      <ListingText
        aria-label={
          variant === 'full'
            ? `Exterior grade ${value}. Exterior damage grade from seller reports; mechanical condition is not assessed.`
            : undefined
        }
        style={[
          styles.label,
          variant === 'full' && styles.capitals,
          { color: themeMode === 'dark' ? colour : lightThemeColor },
        ]}
      >
        {labels[variant]}
      </ListingText>
    </View>
  );
}

/**
 * `alignSelf` keeps the pill as narrow as its text in a column, and `maxWidth` with the shrinking
 * label keeps it inside its parent.
 */
const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: Radius.pill,
  },
  full: { paddingHorizontal: 10, paddingVertical: 4 },
  dot: { width: 6, height: 6, borderRadius: Radius.pill },
  label: { flexShrink: 1, fontFamily: FontFamily.bodyBold, fontSize: Type.micro, lineHeight: 15 },
  capitals: { fontFamily: FontFamily.extraBold, fontSize: Type.eyebrow, letterSpacing: 1 },
});
