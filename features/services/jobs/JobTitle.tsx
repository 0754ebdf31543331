/*
 * Heads a job's page with an icon for its type, its title and a status badge. The badge's colour
 * comes from `jobStatusBadge` in both cases, but its text is the plain status unless a date has
 * been proposed.
 */
import { StyleSheet, View } from 'react-native';
import { replaceUnderscores } from '@/core/formats';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { hasProposedDate, jobStatusBadge } from './jobTexts';

export const JobTitle = ({ job }: { job: ServiceJob }) => (
  <View style={styles.row}>
    <Ionicons
      name={job.serviceType === 'INSPECTION' ? 'search-outline' : 'car-outline'}
      size={24}
      color={Colors.textMuted}
    />
    <View style={styles.texts}>
      <AppText kind="section">{job.title}</AppText>
      <Badge tone={jobStatusBadge(job).tone}>
        {hasProposedDate(job) ? jobStatusBadge(job).label : replaceUnderscores(job.status)}
      </Badge>
    </View>
  </View>
);

/**
 * `flex: 1` gives the texts the width left beside the icon, so a long title wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 8 },
});
