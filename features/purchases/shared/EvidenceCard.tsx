/*
 * Shows the evidence files chosen for a sale cancellation, with a button to add files and one on
 * each row to remove it. It holds no state: the parent owns the list and changes it in `onPick`
 * and `onRemove`, and the card redraws from the new `files`.
 */
import { StyleSheet, View } from 'react-native';
import {
  type CancellationEvidenceFile,
  formatEvidenceSize,
  formatSelectedFiles,
  hasMaxFiles,
  MAX_EVIDENCE_FILES,
} from '@/data/sales/saleCancellationRules';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';

interface EvidenceCardProps {
  files: readonly CancellationEvidenceFile[];
  /**
   * Changes only the heading and the colours here. Refusing a request without evidence is up to
   * the parent.
   */
  isRequired: boolean;
  onPick: () => void;
  /**
   * Gets the file object itself. Rows are keyed by `uri`, so two files in the list must not share
   * one.
   */
  onRemove: (file: CancellationEvidenceFile) => void;
}

/**
 * A type such as 'video/mp4' gets the video icon, and any other type the image icon. At the
 * maximum, the button is disabled and its label gives the number of files instead, until one is
 * removed. The limits in the note are fixed text, so they have to be edited along with the rules
 * they describe.
 */
export const EvidenceCard = ({ files, isRequired, onPick, onRemove }: EvidenceCardProps) => (
  <Card padded style={[styles.card, isRequired && styles.required]}>
    <View style={styles.texts}>
      <AppText kind="cardTitle" style={isRequired && styles.requiredTitle}>
        {isRequired ? 'Evidence required' : 'Evidence optional'}
      </AppText>
      <AppText kind="note">
        Up to 5 photos, screenshots or short videos. Maximum 25 MB per file. Evidence is stored privately. The
        other party and Velostra can see it.
      </AppText>
    </View>
    {files.map((file) => (
      <View key={file.uri} style={styles.file}>
        <Ionicons
          name={file.type.startsWith('video/') ? 'videocam-outline' : 'image-outline'}
          size={20}
          color={Colors.textMuted}
        />
        <View style={styles.name}>
          <AppText kind="rowTitle" numberOfLines={1}>
            {file.name}
          </AppText>
          <AppText kind="fact">{formatEvidenceSize(file)}</AppText>
        </View>
        <IconButton
          accessibilityLabel={`Remove ${file.name}`}
          icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
          onPress={() => onRemove(file)}
        />
      </View>
    ))}
    {files.length > 0 ? <AppText kind="fact">{formatSelectedFiles(files)}</AppText> : null}
    <Button
      fullWidth
      size="sm"
      variant="outline"
      label={hasMaxFiles(files) ? `${MAX_EVIDENCE_FILES} files attached` : 'Choose evidence'}
      disabled={hasMaxFiles(files)}
      icon="attach-outline"
      onPress={onPick}
    />
  </Card>
);

const styles = StyleSheet.create({
  card: { gap: 12 },
  required: { borderColor: Colors.warningAlpha30, backgroundColor: cardTint(Colors.warningAlpha08) },
  requiredTitle: { color: Colors.warningLight },
  texts: { gap: 4 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, gap: 2 },
});
