/*
 * Lets the seller report damage, by touching a 3D model of a car or by choosing an area from a
 * list. The damage report store holds the open report, and the form holds the saved records. Once
 * a report has a zone, its form takes the place of the button for manual selection, and the page
 * scrolls up to it. The grade and the saved records are read from the form, so they change only
 * when a report is saved or a record removed.
 */
import { useContext, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { Field } from '@/features/sell/wizard/fields/Field';
import { damageEntryToRecord, suggestDamageZone } from '@/features/sell/wizard/form/damageEntries';
import { ScrollToFieldContext } from '@/features/sell/wizard/layout/scrollToField';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { DamageViewerErrorBoundary } from '@/features/vehicle/shared/damage/DamageViewerErrorBoundary';
import { buildBuyerDamagePins } from '@/features/vehicle/shared/damage/damagePins';
import { ThreeDVehicleViewer } from '@/features/vehicle/shared/damage/ThreeDVehicleViewer';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { DamageAreas } from './DamageAreas';
import { DamageGrade } from './DamageGrade';
import { DamageRecords } from './DamageRecords';
import { DamageReportForm } from './DamageReportForm';
import { createDamageReportStore } from './damageReportStore';
import { finalizeDamage, upsertDamage } from './damageRules';

export function Damage3DMapper() {
  const report = useSellWizard().getStore(createDamageReportStore);
  const zone = useStore(report, ({ entry }) => entry?.zone);
  // The button here and the "Change panel" button in the report form toggle this same flag, so the
  // list of areas stays as it was when a report opens, unless the store changes it.
  const isPicking = useStore(report, ({ manualPickerOpen }) => manualPickerOpen);
  // There are no 3D models of other vehicle types.
  const hasModel = useSellForm(({ vehicleType }) => vehicleType === 'CAR');

  // The seller may have chosen the area, or the record to edit, further down. Scroll up to the report.
  const scrollToField = useContext(ScrollToFieldContext);
  // An effect event sees the latest `scrollToField` without being a dependency. The effect below
  // thus runs when the zone changes, not whenever the context supplies a new function. The name
  // must match that of the `Field` below.
  const showReport = useEffectEvent(() => scrollToField('damageRecords'));
  useEffect(() => {
    // Closing a report clears the zone, which must not scroll the page.
    if (zone) showReport();
  }, [zone]);

  return (
    <View style={styles.mapper}>
      <AppText kind="note">
        {hasModel
          ? 'Drag to rotate. Touch the exact location to add a description and photo.'
          : 'Select each damaged area to add a description and photo.'}
      </AppText>
      <DamageGrade />
      <Field name="damageRecords" style={styles.mapper}>
        {() => (
          <>
            {hasModel ? <DamageModel /> : null}
            {zone ? (
              <DamageReportForm zone={zone} />
            ) : (
              <Button
                size="sm"
                variant="outline"
                label={isPicking ? 'Hide manual selection' : 'Select a damage area manually'}
                onPress={() => report.setState({ manualPickerOpen: !isPicking })}
              />
            )}
          </>
        )}
      </Field>
      {isPicking ? <DamageAreas /> : null}
      <DamageRecords />
    </View>
  );
}

/** Also marks the damage of the open report, unless `buildBuyerDamagePins` leaves it out. */
function DamageModel() {
  const report = useSellWizard().getStore(createDamageReportStore);
  // The description is kept outside `entry`, so typing it doesn't render the 3D viewer again.
  const entry = useStore(report, (state) => state.entry);
  const editingRecord = useStore(report, (state) => state.editingRecord);
  const records = useSellForm((form) => form.damageRecords);
  const bodyType = useSellForm((form) => form.bodyType);
  // The open report is merged in for display only, and the form stays unchanged until the seller
  // confirms. When a saved record is being edited, its pin thus shows the changes made so far.
  const shownRecords = entry
    ? upsertDamage(records, finalizeDamage(entry, editingRecord, bodyType))
    : records;
  // A tap gives a point on the surface. The store gets both the zone suggested for it and the
  // point itself, so the seller can correct the panel and still keep the exact location.
  return (
    <DamageViewerErrorBoundary height={280}>
      <ThreeDVehicleViewer
        pins={buildBuyerDamagePins(shownRecords.map(damageEntryToRecord), bodyType)}
        selectedDamageId={entry?.id}
        onSurfaceTap={(point) => report.start(suggestDamageZone(point), point)}
        onDamagePinPress={report.editRecord}
        height={280}
        bodyTypeLabel={bodyType}
      />
    </DamageViewerErrorBoundary>
  );
}

const styles = StyleSheet.create({ mapper: { gap: 16 } });
