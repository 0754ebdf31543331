/*
 * Explains how a service request works as a numbered list, followed by the request buttons and a
 * note on availability and payment. The steps are static content, while the buttons depend on the
 * availability state.
 */
import { StyleSheet, View } from 'react-native';
import { RequestButtons } from '@/features/services/customer/RequestButtons';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { SectionHeading } from '@/ui/SectionHeading';
import { Radius } from '@/ui/tokens';
import { type AvailabilityState, isServiceAvailable } from './landingRules';
import { SERVICE_REQUEST_STEPS } from './serviceCards';

/**
 * Numbers come from the array position, so index 0 shows as '1' and reordering the steps renumbers
 * them. `RequestButtons` receives plain booleans: both are true for a guest, both false for a
 * member whose availability hasn't loaded, and afterwards a service is false only if it is
 * explicitly switched off.
 */
export const StepsSection = ({ availabilityState }: { availabilityState: AvailabilityState }) => (
  <>
    <SectionHeading title="How transport and inspection requests work" />
    {SERVICE_REQUEST_STEPS.map(({ title, text }, index) => (
      <View key={title} style={styles.step}>
        <View style={styles.number}>
          <AppText kind="figure">{String(index + 1)}</AppText>
        </View>
        <View style={styles.texts}>
          <AppText kind="cardTitle">{title}</AppText>
          <AppText>{text}</AppText>
        </View>
      </View>
    ))}
    <RequestButtons
      availability={{
        DELIVERY: isServiceAvailable(availabilityState, 'DELIVERY'),
        INSPECTION: isServiceAvailable(availabilityState, 'INSPECTION'),
      }}
    />
    <AppText kind="note">
      Service availability depends on suitable providers. Vehicle purchase funds are paid directly between
      buyer and seller, separately from paid service jobs.
    </AppText>
  </>
);

const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 14 },
  number: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgSurface,
  },
  texts: { flex: 1, gap: 4 },
});
