/*
 * Draws one MOT test as a header that can be pressed, with the findings below it while it is open.
 * The row keeps no state: the parent passes `isOpen` and changes it in `onPress`, which lets it
 * keep a single row open. Missing values are either replaced by a fallback text or left out with
 * their line.
 */
import { StyleSheet, View } from 'react-native';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import type { MotTest } from './motTests';

interface MotTestRowProps {
  test: MotTest;
  /**
   * Controls the findings, the chevron and `aria-expanded` together, so that they can't disagree.
   */
  isOpen: boolean;
  onPress: () => void;
}

export function MotTestRow({ test, isOpen, onPress }: MotTestRowProps) {
  // The number of defects is visible in the closed header too, so a buyer can see that there is
  // something to open.
  const { result, date, odometer, defects } = test;
  return (
    <View>
      <Pressable
        role="button"
        aria-label={`${result} MOT test ${date ?? ''}`}
        aria-expanded={isOpen}
        onPress={onPress}
        style={styles.header}
      >
        <View style={styles.texts}>
          <AppText kind="rowTitle">
            <AppText kind="rowTitle" style={{ color: resultColors[result] }}>
              {result}
            </AppText>
            {date ? ` · ${date}` : ''}
          </AppText>
          <AppText kind="fact">
            {`${odometer ?? 'Odometer unavailable'} · ${defects.length} recorded advisory/defect item(s)`}
          </AppText>
        </View>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={Colors.textMuted} />
      </Pressable>
      {isOpen ? <Findings test={test} /> : null}
    </View>
  );
}

/**
 * Mounted only while the row is open. Expiry, reference and reading status each disappear if they
 * are missing, but an empty defect list gets its own sentence, so that the opened area is never
 * blank.
 */
const Findings = ({ test: { expiry, reference, readingStatus, defects } }: { test: MotTest }) => (
  <View style={styles.findings}>
    {expiry ? <ListingText kind="note">{`Test expiry: ${expiry}`}</ListingText> : null}
    {reference ? <ListingText kind="note">{`MOT reference: ${reference}`}</ListingText> : null}
    {readingStatus ? (
      <ListingText kind="note">{`Odometer reading status: ${readingStatus}`}</ListingText>
    ) : null}
    {defects.length === 0 ? (
      <ListingText kind="note">No individual defect text was saved for this test.</ListingText>
    ) : null}
    {defects.map(({ type, text, isSerious }, index) => {
      // Colours the left border and the type, while the text of the defect keeps the secondary
      // colour. An "ADVISORY" gets the warning colour, and a "MAJOR" defect the error colour.
      const textColor = isSerious ? Colors.errorLight : Colors.warningLight;
      return (
        // biome-ignore lint/suspicious/noArrayIndexKey: a test may contain the same defect twice, and never changes.
        <View key={index} style={[styles.defect, { borderLeftColor: textColor }]}>
          {type ? (
            <ListingText kind="caption" style={{ color: textColor }}>
              {type}
            </ListingText>
          ) : null}
          <ListingText kind="note" style={styles.defectText}>
            {text}
          </ListingText>
        </View>
      );
    })}
  </View>
);

/**
 * Needs a colour for each possible `result` of a `MotTest`. `readMotTests` drops entries with
 * other results before they reach a row.
 */
const resultColors = { PASSED: Colors.successLight, FAILED: Colors.errorLight };

const styles = StyleSheet.create({
  header: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  texts: { flex: 1, gap: 4 },
  findings: {
    gap: 8,
    paddingTop: 12,
    paddingBottom: 16,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  defect: { gap: 4, paddingLeft: 10, borderLeftWidth: 3 },
  defectText: { color: Colors.textSecondary },
});
