/*
 * Shows a "Report" button, or the plain text "Reported" once `isReported` is set, so the same
 * message can't be reported again from here.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Pressable } from '@/ui/Pressable';

interface ReportControlProps {
  isReported: boolean;
  onPress: () => void;
}

/**
 * `hitSlop` enlarges the touch area around the short text without changing the layout.
 */
export const ReportControl = ({ isReported, onPress }: ReportControlProps) =>
  isReported ? (
    <AppText kind="fact" style={styles.control}>
      Reported
    </AppText>
  ) : (
    <Pressable
      role="button"
      aria-label="Report this message"
      onPress={onPress}
      hitSlop={{ top: 8, bottom: 12, left: 16, right: 32 }}
      style={styles.control}
    >
      <AppText kind="fact">Report</AppText>
    </Pressable>
  );

const styles = StyleSheet.create({
  control: { alignSelf: 'flex-start', marginLeft: 12 },
});
