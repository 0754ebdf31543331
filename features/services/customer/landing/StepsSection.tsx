import { StyleSheet, View } from 'react-native';
import { RequestButtons } from '@/features/services/customer/RequestButtons';
import { Colors } from '@/ui/colors';
import { SectionHeading } from '@/ui/SectionHeading';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { isOffered, type Offer } from './landingRules';
import { SERVICE_REQUEST_STEPS } from './serviceCards';

/** How a job comes about. */
export const StepsSection = ({ offer }: { offer: Offer }) => (
  <>
    <SectionHeading title="How transport and inspection requests work" />
    {SERVICE_REQUEST_STEPS.map(({ title, text }, place) => (
      <View key={title} style={styles.step}>
        <View style={styles.number}>
          <Words kind="figure">{String(place + 1)}</Words>
        </View>
        <View style={styles.texts}>
          <Words kind="cardTitle">{title}</Words>
          <Words>{text}</Words>
        </View>
      </View>
    ))}
    <RequestButtons
      availability={{
        DELIVERY: isOffered(offer, 'DELIVERY'),
        INSPECTION: isOffered(offer, 'INSPECTION'),
      }}
    />
    <Words kind="note">
      Service availability depends on suitable providers. Vehicle purchase funds are paid directly between
      buyer and seller, separately from paid service jobs.
    </Words>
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
