/*
 * Lists the saved damage records with buttons to edit or remove each one. The records come from
 * the form, and both actions go through the damage report store by record id. Whether a report is
 * open is read from the wizard's state, which the store keeps up to date.
 */
import { StyleSheet, View } from 'react-native';
import { SL } from '@/features/sell/wizard/fields/SL';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { createDamageReportStore } from './damageReportStore';

export function DamageRecords() {
  const report = useSellWizard().getStore(createDamageReportStore);
  const records = useSellForm((form) => form.damageRecords);
  // While a report is open, nothing can be removed, not even the record being edited. The edit
  // buttons stay enabled, and the store answers a press with a request to finish the current
  // report first.
  const isReporting = useWizardState(({ damageReportOpen }) => damageReportOpen);
  if (records.length === 0) return null;
  // The number in front of a zone is its place in the list, not part of the record: after the
  // first record is removed, "2. Roof" becomes "1. Roof". Keys and actions use the id, because two
  // records may have the same zone.
  return (
    <View>
      <SL label={`DAMAGE RECORDS (${records.length})`} />
      {records.map(({ id, zone, type, description, imageUrl }, index) => (
        <View key={id} style={[styles.row, index > 0 && styles.divided]}>
          {imageUrl ? <Photo uri={imageUrl} style={styles.photo} /> : null}
          <View style={styles.texts}>
            <AppText kind="rowTitle">{`${index + 1}. ${zone}`}</AppText>
            <AppText kind="note">{description ? `${type} · ${description}` : type}</AppText>
          </View>
          <IconButton
            accessibilityLabel={`Edit damage report for ${zone}`}
            icon={<Ionicons name="create-outline" size={18} color={Colors.textMuted} />}
            onPress={() => report.editRecord(id)}
          />
          <IconButton
            accessibilityLabel={`Remove damage record for ${zone}`}
            icon={<Ionicons name="trash-outline" size={18} color={Colors.errorLight} />}
            disabled={isReporting}
            onPress={() => report.removeRecord(id)}
          />
        </View>
      ))}
    </View>
  );
}

/**
 * The minimum height keeps records without a photo from becoming too flat for the buttons.
 */
const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12 },
  divided: { borderTopWidth: 1, borderTopColor: Colors.border },
  photo: { width: 56, height: 48, borderRadius: Radius.chip },
  texts: { flex: 1, gap: 2 },
});
