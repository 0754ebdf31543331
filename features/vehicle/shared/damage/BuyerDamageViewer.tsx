/*
 * Shows a seller's damage reports as marks on a 3D model and as a list of rows. Both sides share
 * one selected id, so pressing a mark highlights its row and the other way round, and a row with a
 * photo also opens it in a lightbox. Until the records are known, the model is shown without marks
 * and a message takes the place of the list. The model sits in an error boundary, apart from the
 * list.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DamageRecord } from '@/data/listings/damageApi';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { ImageLightbox } from '@/features/vehicle/shared/photos/ImageLightbox';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { type IconName, Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { DamageRow } from './DamageRow';
import { DamageViewerErrorBoundary } from './DamageViewerErrorBoundary';
import { buildBuyerDamagePins, damageId } from './damagePins';
import { formatDamageCount } from './damageRows';
import { ThreeDVehicleViewer } from './ThreeDVehicleViewer';

interface BuyerDamageViewerProps {
  records: readonly DamageRecord[];
  isLoading: boolean;
  bodyTypeLabel?: string | null;
  /** Whether to show a 3D model. There is none of motorcycles and HGVs. */
  hasModel?: boolean;
  /**
   * Ignored while `isLoading` is true, so a retry shows the loading text instead of the old error.
   */
  hasError?: boolean;
  /**
   * Without it, the error message has no retry button.
   */
  onRetry?: () => void;
}

export function BuyerDamageViewer({
  records,
  isLoading,
  bodyTypeLabel,
  hasModel = true,
  hasError = false,
  onRetry,
}: BuyerDamageViewerProps) {
  const [selectedId, setSelectedId] = useState<string | null>(null);
  // The URL of the open photo. Null means that the lightbox is closed.
  const [photo, setPhoto] = useState<string | null>(null);
  // Used by marks and rows alike. Pressing the selected one again clears the selection; pressing
  // another moves it, so at most one is selected.
  const toggle = (id: string) => setSelectedId(id === selectedId ? null : id);
  // Guards the marks, the list and the "No damage" message. Without it, a list that is empty
  // because it is still loading or failed to load would read as a seller reporting no damage.
  const isKnown = !isLoading && !hasError;
  return (
    <View style={styles.viewer}>
      {hasModel ? (
        <DamageViewerErrorBoundary height={280}>
          <ThreeDVehicleViewer
            pins={isKnown ? buildBuyerDamagePins(records, bodyTypeLabel) : []}
            selectedDamageId={selectedId}
            onDamagePinPress={toggle}
            bodyTypeLabel={bodyTypeLabel}
          />
        </DamageViewerErrorBoundary>
      ) : null}
      {isLoading ? <ListingText kind="note">Loading damage records...</ListingText> : null}
      {hasError && !isLoading ? (
        <StatusMessage
          tone="warning"
          icon="alert-circle-outline"
          title="Couldn't load damage info"
          text={`Damage records are unavailable.${hasModel ? ' The model above does not confirm the vehicle condition.' : ''}`}
          onRetry={onRetry}
        />
      ) : null}
      {isKnown && records.length === 0 ? (
        <StatusMessage
          tone="success"
          icon="shield-checkmark-outline"
          title="No damage reported by the seller"
          text="No damage details were provided; this is not an independent inspection."
        />
      ) : null}
      {isKnown && records.length > 0 ? (
        <View style={styles.records}>
          <ListingText kind="note">{formatDamageCount(records.length, hasModel)}</ListingText>
          {records.map((record, index) => {
            // Has to equal the id of the record's mark, or selecting one wouldn't highlight the
            // other. The index is part of the input, so use the position in the full list, not in
            // a filtered one.
            const id = damageId(record, index);
            return (
              <DamageRow
                key={id}
                record={record}
                isSelected={id === selectedId}
                onPress={() => {
                  // Runs on every press, while the photo opens only if there is one. Pressing a
                  // selected row therefore clears the selection and still opens its photo.
                  toggle(id);
                  if (record.imageUrl) setPhoto(record.imageUrl);
                }}
              />
            );
          })}
        </View>
      ) : null}
      <ImageLightbox visible={photo !== null} images={photo ? [photo] : []} onClose={() => setPhoto(null)} />
    </View>
  );
}

interface StatusMessageProps {
  /**
   * Used as a key of both `tints` and `Colors`, so a new tone needs an entry in each.
   */
  tone: 'warning' | 'success';
  icon: IconName;
  title: string;
  text: string;
  onRetry?: () => void;
}

/**
 * A warning has the role of an alert, so that screen readers can announce it. The success message
 * is ordinary content and gets no role.
 */
const StatusMessage = ({ tone, icon, title, text, onRetry }: StatusMessageProps) => (
  <View
    role={tone === 'warning' ? 'alert' : undefined}
    style={[styles.message, { backgroundColor: tints[tone] }]}
  >
    <Ionicons name={icon} size={20} color={Colors[tone]} />
    <View style={styles.texts}>
      <ListingText kind="rowTitle">{title}</ListingText>
      <ListingText kind="note">{text}</ListingText>
    </View>
    {onRetry ? (
      <IconButton
        accessibilityLabel="Load the damage records again"
        icon={<Ionicons name="refresh" size={18} color={Colors.textPrimary} />}
        onPress={onRetry}
        style={styles.retry}
      />
    ) : null}
  </View>
);

const tints = { warning: cardTint(Colors.warningAlpha12), success: cardTint(Colors.successAlpha12) };

const styles = StyleSheet.create({
  viewer: { gap: 16 },
  records: { gap: 4 },
  message: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: Radius.inline },
  texts: { flex: 1, gap: 4 },
  retry: { borderRadius: 22, backgroundColor: Colors.whiteAlpha08 },
});
