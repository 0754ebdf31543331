import { StyleSheet } from 'react-native';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';

interface ReportControlProps {
  isReported: boolean;
  onPress: () => void;
}

/** Stands under each message of the other person. */
export const ReportControl = ({ isReported, onPress }: ReportControlProps) =>
  isReported ? (
    <Words kind="fact" style={styles.control}>
      Reported
    </Words>
  ) : (
    <Pressable
      role="button"
      aria-label="Report this message"
      onPress={onPress}
      hitSlop={{ top: 8, bottom: 12, left: 16, right: 32 }}
      style={styles.control}
    >
      <Words kind="fact">Report</Words>
    </Pressable>
  );

const styles = StyleSheet.create({
  // Under the bubble's own text.
  control: { alignSelf: 'flex-start', marginLeft: 12 },
});
