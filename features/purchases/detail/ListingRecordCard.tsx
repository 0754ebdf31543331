import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useReconnect } from '@/core/requests/useReconnect';
import type { PurchaseListingRecord } from '@/data/purchases/purchasesApi';
import { ListingText } from '@/features/vehicle/offered/cards/ListingText';
import { DamageReport } from '@/features/vehicle/offered/damage/DamageReport';
import { formatPart } from '@/features/vehicle/offered/damage/damageRows';
import { ImageLightbox } from '@/features/vehicle/offered/photos/ImageLightbox';
import { FactTable } from '@/ui/FactTable';
import { ListRow } from '@/ui/ListRow';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { StateNote } from '@/ui/StateNote';
import { TextLink } from '@/ui/TextLink';
import { TitledCard } from '@/ui/TitledCard';
import { Radius } from '@/ui/tokens';
import { useSheetAbout } from '@/ui/useSheet';
import { Words } from '@/ui/Words';
import { listingRecordFacts, listingRecordNote } from './listingRecord';

interface ListingRecordCardProps {
  record: PurchaseListingRecord;
  purchasedAt?: string | null;
}

/** The advert by which the vehicle was bought, to hold against what has arrived. */
export function ListingRecordCard({ record, purchasedAt }: ListingRecordCardProps) {
  const { description, damage, bodyType } = record;
  const lightbox = useSheetAbout<{ photos: string[]; index: number }>();
  const [isModelShown, setModelShown] = useState(false);
  const photos = record.images.filter(Boolean);
  const damagePhotos = damage.flatMap(({ imageUrl }) => imageUrl ?? []);
  const { text, isCopy } = listingRecordNote(record, purchasedAt);

  return (
    <TitledCard title="Listing record" icon="clipboard-outline">
      <StateNote
        tone={isCopy ? 'good' : 'waiting'}
        icon={isCopy ? 'shield-checkmark-outline' : 'time-outline'}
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
              name={`Open photo ${index + 1} of ${photos.length}`}
              onPress={() => lightbox.open({ photos, index })}
            />
          ))}
        </ScrollView>
      ) : (
        <Words kind="note">No photos are stored for this listing.</Words>
      )}
      {description ? <ListingText>{description}</ListingText> : null}
      <FactTable facts={listingRecordFacts(record)} />
      <Words kind="rowTitle" role="heading" aria-level={3}>
        {`Declared damage (${damage.length})`}
      </Words>
      {damage.length > 0 ? (
        <TextLink
          role="button"
          aria-expanded={isModelShown}
          label={isModelShown ? 'Hide 3D damage markers' : 'Show damage markers in 3D'}
          onPress={() => setModelShown(!isModelShown)}
        />
      ) : (
        <Words kind="note">No damage was declared on the listing.</Words>
      )}
      {isModelShown ? (
        // It lists the damage, too.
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
        key={lightbox.number}
        visible={lightbox.visible}
        images={lightbox.about?.photos ?? []}
        initialIndex={lightbox.about?.index}
        onClose={lightbox.close}
      />
    </TitledCard>
  );
}

interface PhotoTileProps {
  photo: string;
  name: string;
  onPress: () => void;
}

function PhotoTile({ photo, name, onPress }: PhotoTileProps) {
  const [isGone, setGone] = useState(false);
  useReconnect(isGone, () => setGone(false));
  return (
    <Pressable role="button" aria-label={name} onPress={onPress}>
      <Photo uri={photo} fit="cover" icon={null} onError={() => setGone(true)} style={styles.photo}>
        {isGone ? (
          <Words kind="fact" style={styles.gone}>
            Photo no longer available
          </Words>
        ) : null}
      </Photo>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginHorizontal: -16 },
  photos: { gap: 8, paddingHorizontal: 16 },
  photo: { width: 128, height: 96, borderRadius: Radius.chip },
  gone: { padding: 8, textAlign: 'center' },
});
