/*
 * Shows what the listing of a bought vehicle said: a note on which version this is, then photos,
 * description, facts and declared damage. The strip of photos and the damage rows share one
 * lightbox, and each press hands it the set of pictures to page through along with the place to
 * start. Damage appears either as rows or as the 3D report, never as both.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import type { PurchaseListingRecord } from '@/data/purchases/purchasesApi';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { DamageReport } from '@/features/vehicle/shared/damage/DamageReport';
import { formatPart } from '@/features/vehicle/shared/damage/damageRows';
import { ImageLightbox } from '@/features/vehicle/shared/photos/ImageLightbox';
import { AppText } from '@/ui/AppText';
import { FactTable } from '@/ui/FactTable';
import { ListRow } from '@/ui/ListRow';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { StatusNote } from '@/ui/StatusNote';
import { TextLink } from '@/ui/TextLink';
import { TitledCard } from '@/ui/TitledCard';
import { Radius } from '@/ui/tokens';
import { useRecordSheet } from '@/ui/useSheet';
import { listingRecordFacts, listingRecordNote } from './listingRecord';

interface ListingRecordCardProps {
  record: PurchaseListingRecord;
  /**
   * Used only for the wording of the note at the top.
   */
  purchasedAt?: string | null;
}

/** Shows the listing of a purchased vehicle: the saved copy, or else the current version. */
export function ListingRecordCard({ record, purchasedAt }: ListingRecordCardProps) {
  const { description, damage, bodyType } = record;
  // The open record holds a whole set of photos, so one lightbox can serve both the listing's
  // photos and the damage photos. `openCount` is the lightbox's key: each opening mounts it
  // afresh, so it starts at the new `initialIndex` and not where the user last stopped.
  const lightbox = useRecordSheet<{ photos: string[]; index: number }>();
  // Stays false until the user asks for the 3D view, so the model isn't mounted for those who only
  // read the list.
  const [isModelShown, setModelShown] = useState(false);
  // Empty entries are dropped before counting, so "photo 2 of 3", the strip and the lightbox's
  // index all refer to the same array.
  const photos = record.images.filter(Boolean);
  // Leaves out damage without a photo, so places here differ from places in `damage`. For photos
  // a, none and b this is [a, b], and pressing the third row must open index 1. That is why the
  // rows look up their index with `indexOf`.
  const damagePhotos = damage.flatMap(({ imageUrl }) => imageUrl ?? []);
  // `isSnapshot` tells the saved copy from the current version, and sets the tone and icon of the
  // note accordingly.
  const { text, isSnapshot } = listingRecordNote(record, purchasedAt);

  return (
    <TitledCard title="Listing record" icon="clipboard-outline">
      <StatusNote
        tone={isSnapshot ? 'good' : 'waiting'}
        icon={isSnapshot ? 'shield-checkmark-outline' : 'time-outline'}
        text={text}
      />
      {photos.length > 0 ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.strip}
          contentContainerStyle={styles.photos}
        >
          {photos.map((photo, index) => (
            <PhotoTile
              key={photo}
              photo={photo}
              accessibilityLabel={`Open photo ${index + 1} of ${photos.length}`}
              onPress={() => lightbox.open({ photos, index })}
            />
          ))}
        </ScrollView>
      ) : (
        <AppText kind="note">No photos are stored for this listing.</AppText>
      )}
      {description ? <ListingText>{description}</ListingText> : null}
      <FactTable facts={listingRecordFacts(record)} />
      <AppText kind="rowTitle" role="heading" aria-level={3}>
        {`Declared damage (${damage.length})`}
      </AppText>
      {damage.length > 0 ? (
        <TextLink
          role="button"
          aria-expanded={isModelShown}
          label={isModelShown ? 'Hide 3D damage markers' : 'Show damage markers in 3D'}
          onPress={() => setModelShown(!isModelShown)}
        />
      ) : (
        <AppText kind="note">No damage was declared on the listing.</AppText>
      )}
      {isModelShown ? (
        // `DamageReport` contains its own list of the damage.
        <DamageReport records={damage} isLoading={false} bodyTypeLabel={bodyType} />
      ) : (
        damage.map(({ id, part, type, size, imageUrl }) => (
          <ListRow
            key={id}
            title={formatPart(part)}
            facts={[type, size]}
            photo={imageUrl}
            onPress={
              imageUrl
                ? () => lightbox.open({ photos: damagePhotos, index: damagePhotos.indexOf(imageUrl) })
                : undefined
            }
          />
        ))
      )}
      <ImageLightbox
        key={lightbox.openCount}
        visible={lightbox.visible}
        images={lightbox.record?.photos ?? []}
        initialIndex={lightbox.record?.index}
        onClose={lightbox.close}
      />
    </TitledCard>
  );
}

/**
 * The strip supplies the label because only it knows the photo's place and the total.
 */
interface PhotoTileProps {
  photo: string;
  accessibilityLabel: string;
  onPress: () => void;
}

/**
 * A component of its own so that each photo remembers its own failure: one broken picture doesn't
 * mark the others.
 */
function PhotoTile({ photo, accessibilityLabel, onPress }: PhotoTileProps) {
  const [isMissing, setIsMissing] = useState(false);
  // Clears the mark once the connection is back, since the photo may have failed only for lack of
  // it. If loading fails again, `onError` brings the text back.
  useOnReconnect(isMissing, () => setIsMissing(false));
  return (
    <Pressable role="button" aria-label={accessibilityLabel} onPress={onPress}>
      <Photo uri={photo} fit="cover" icon={null} onError={() => setIsMissing(true)} style={styles.photo}>
        {isMissing ? (
          <AppText kind="fact" style={styles.missing}>
            Photo no longer available
          </AppText>
        ) : null}
      </Photo>
    </Pressable>
  );
}

/**
 * The strip's margin of -16 and its content's padding of 16 cancel out: the first photo starts
 * level with the text above, yet photos scroll 16 further on both sides. `flexGrow: 0` keeps the
 * scroll view from taking up spare height.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginHorizontal: -16 },
  photos: { gap: 8, paddingHorizontal: 16 },
  photo: { width: 128, height: 96, borderRadius: Radius.chip },
  missing: { padding: 8, textAlign: 'center' },
});
