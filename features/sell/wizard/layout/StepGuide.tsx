import { StyleSheet, View } from 'react-native';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';
import type { SellStep, SellStepName } from '@/features/sell/wizard/form/sellSteps';
import { useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

/** If a step's main field is locked, the step's guide is hidden. */
const mainFields: Partial<Record<SellStepName, SellFieldName>> = {
  DETAILS: 'vrm',
  MEDIA: 'images',
  PRICING: 'price',
  AUCTION: 'reservePrice',
};

export function StepGuide({ step: { name, instructions, reason } }: { step: SellStep }) {
  const wizard = useSellWizard();
  const mainField = mainFields[name];
  if (mainField && isFieldLocked(wizard, mainField)) return null;
  return (
    <View style={styles.box}>
      <View style={styles.header}>
        <Ionicons name="information-circle-outline" size={18} color={Colors.infoBlue} />
        <AppText kind="rowTitle" style={styles.title}>{`Your guide · ${name}`}</AppText>
      </View>
      <AppText kind="note" style={styles.instructions}>{`What to do: ${instructions}`}</AppText>
      <AppText kind="note">{`Why we ask: ${reason}`}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: 4,
    padding: 12,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.infoBlueAlpha10, Colors.bgPrimary),
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  instructions: { color: Colors.textPrimary },
});
