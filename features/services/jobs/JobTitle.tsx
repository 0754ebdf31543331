import { StyleSheet, View } from 'react-native';
import { inWords } from '@/core/formats';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { Badge } from '@/ui/Badge';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';
import { hasProposedDate, jobStatusLook } from './jobTexts';

/** What the job is and how it stands. */
export const JobTitle = ({ job }: { job: ServiceJob }) => (
  <View style={styles.row}>
    <Ionicons
      name={job.serviceType === 'INSPECTION' ? 'search-outline' : 'car-outline'}
      size={24}
      color={Colors.textMuted}
    />
    <View style={styles.texts}>
      <Words kind="section">{job.title}</Words>
      <Badge tone={jobStatusLook(job).tone}>
        {hasProposedDate(job) ? jobStatusLook(job).label : inWords(job.status)}
      </Badge>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 8 },
});
