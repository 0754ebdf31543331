import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { SectionHeading } from '@/ui/SectionHeading';
import { Words } from '@/ui/Words';

/** The title of a section of the dashboard, under the kind of thing that it is. */
export const DashboardHeading = ({
  eyebrow,
  ...heading
}: ComponentProps<typeof SectionHeading> & { eyebrow: string }) => (
  <View style={styles.heading}>
    <Words kind="caption" style={styles.eyebrow}>
      {eyebrow}
    </Words>
    <SectionHeading {...heading} />
  </View>
);

const styles = StyleSheet.create({
  heading: { gap: 4 },
  eyebrow: { color: Colors.errorLight },
});
