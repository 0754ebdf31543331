/*
 * Draws a job's type as an icon on a small square: a magnifier in the warning colour for an
 * inspection, and a car in the accent colour for any other type.
 */
import { StyleSheet, View } from 'react-native';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

export const JobIcon = ({ job: { serviceType } }: { job: Pick<ServiceJob, 'serviceType'> }) => (
  <View style={styles.mark}>
    <Ionicons
      name={serviceType === 'INSPECTION' ? 'search-outline' : 'car-outline'}
      size={20}
      color={serviceType === 'INSPECTION' ? Colors.warning : Colors.accent}
    />
  </View>
);

/**
 * `alignSelf` keeps the square at its own size when the parent would stretch its children.
 */
const styles = StyleSheet.create({
  mark: {
    alignSelf: 'flex-start',
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.chip,
    backgroundColor: Colors.bgSurface,
  },
});
