/**
 * Rates a car's exterior from 1 to 5 by its number of reported defects: each grade covers two
 * counts, and 5 takes everything from 8 up.
 */
export const EXTERIOR_GRADE_OPTIONS = [
  { value: 1, label: 'Excellent', defects: '0–1 reported defects' },
  { value: 2, label: 'Great', defects: '2–3 reported defects' },
  { value: 3, label: 'Good', defects: '4–5 reported defects' },
  { value: 4, label: 'Average', defects: '6–7 reported defects' },
  { value: 5, label: 'Below Average', defects: '8+ reported defects' },
] as const;

export type ExteriorGrade = (typeof EXTERIOR_GRADE_OPTIONS)[number]['value'];

export function computeExteriorGradeFromDefectCount(count: unknown): ExteriorGrade {
  // Strings, NaN and both infinities count as zero defects, giving grade 1.
  const defects = Number.isFinite(count) ? Math.max(0, count as number) : 0;
  // 5 defects: floor(2.5) + 1 = 3.
  return Math.min(5, Math.floor(defects / 2) + 1) as ExteriorGrade;
}
