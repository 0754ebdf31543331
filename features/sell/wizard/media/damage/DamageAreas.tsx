/*
 * Offers the known damage zones as chips, grouped by section, and a text field for any other area.
 * Both ways end in the store's `chooseArea`, with the zone's label or the typed text as the name.
 * Chips are highlighted for the zones of saved records and for the zone of the open report.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { SL } from '@/features/sell/wizard/fields/SL';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { DAMAGE_ZONE_SECTIONS, DAMAGE_ZONES_3D } from '@/features/vehicle/shared/damage/damageZones';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { FieldWithButton } from '@/ui/FieldWithButton';
import { createDamageReportStore } from './damageReportStore';

export function DamageAreas() {
  const report = useSellWizard().getStore(createDamageReportStore);
  const zone = useStore(report, ({ entry }) => entry?.zone);
  const records = useSellForm((form) => form.damageRecords);
  // Records are matched to chips by label. With records for "Roof" and "Tow bar", only a "Roof"
  // chip can light up if no chip is called "Tow bar".
  const marked = records.map((record) => record.zone);
  return (
    <View style={styles.areas}>
      {DAMAGE_ZONE_SECTIONS.map((section) => (
        <View key={section} style={styles.section}>
          <SL label={section.toUpperCase()} />
          <ChoiceChips
            label={section}
            options={DAMAGE_ZONES_3D.filter((damageZone) => damageZone.section === section).map(
              ({ label }) => ({
                value: label,
                label,
              }),
            )}
            chosen={zone ? [...marked, zone] : marked}
            onPress={report.chooseArea}
          />
        </View>
      ))}
      <CustomArea />
    </View>
  );
}

function CustomArea() {
  const report = useSellWizard().getStore(createDamageReportStore);
  // The typed text is in the store rather than in this component, so it survives when the seller
  // hides the list and opens it again.
  const customArea = useStore(report, (state) => state.customArea);
  // Spaces at the ends are dropped: " Tow bar " is marked as "Tow bar", and spaces alone leave the
  // button disabled.
  const area = customArea.trim();

  function handleMark() {
    // Prevents a report without an area name, however the submit was triggered.
    if (!area) return;
    report.chooseArea(area);
    report.setState({ customArea: '' });
  }

  return (
    <View style={styles.section}>
      <SL label="OTHER DAMAGE AREA" />
      <FieldWithButton
        label="Other damage area"
        placeholder="e.g. Interior — Driver Seat, Engine Bay..."
        maxLength={200}
        value={customArea}
        onChangeText={(text) => report.setState({ customArea: text })}
        buttonLabel="Mark"
        canSubmit={area !== ''}
        onSubmit={handleMark}
      />
      <AppText kind="note">
        Not in the list above? Type any area and press Mark to describe the damage.
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  areas: { gap: 16 },
  section: { gap: 8 },
});
