import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { getPhotoUrl, MAX_PHOTOS } from '@/features/sell/wizard/form/photos';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Chips } from '@/ui/Chips';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { FieldLabel } from '@/ui/FieldLabel';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { createListingPhotoStore } from './listingPhotoStore';
import { PhotoTile, UploadTile } from './PhotoTile';
import { PHOTO_TABS, type PhotoTab, photosOfTab } from './photoRules';

const tips: Partial<Record<PhotoTab, string>> = {
  Exterior:
    'PRO TIP — EXTERIOR: Park in an open, well-lit area. Take photos from all 4 corners, straight on front/back, and close-ups of wheels.',
  Interior:
    'PRO TIP — INTERIOR: Photograph dashboard, steering wheel, infotainment, seats, boot, and any wear.',
};

export function PhotoGroups() {
  const photos = useSellWizard().getStore(createListingPhotoStore);
  const tab = useStore(photos, ({ photoTab }) => photoTab);
  const notice = useStore(photos, ({ photoNotice }) => photoNotice);
  const tip = tips[tab];
  return (
    <View style={styles.groups}>
      <View>
        <Chips
          label="Photos"
          margin={16}
          chips={PHOTO_TABS.map((id) => ({ id, label: id }))}
          chosen={tab}
          onChoose={(photoTab) => photos.setState({ photoTab })}
        />
        <View aria-live="polite">
          {notice ? (
            <AppText kind="rowTitle" style={styles.notice}>
              {notice}
            </AppText>
          ) : null}
        </View>
      </View>
      {tip ? (
        <View style={styles.tip}>
          <Ionicons name="bulb-outline" size={18} color={Colors.warning} />
          <AppText kind="note" style={styles.tipText}>
            {tip}
          </AppText>
        </View>
      ) : null}
      <Pressable
        role="button"
        aria-label={`Add ${tab} Photos`}
        onPress={photos.handlePickPhoto}
        style={styles.zone}
      >
        <Ionicons name="camera-outline" size={28} color={Colors.errorLight} />
        <AppText kind="cardTitle" role="none" style={styles.centred}>{`Add ${tab} Photos`}</AppText>
        <AppText kind="note" style={styles.centred}>
          {`Tap to select from gallery · Max ${MAX_PHOTOS} photos`}
        </AppText>
        <AppText kind="fact" style={styles.centred}>
          JPEG, PNG, WebP, HEIC · auto-converted to JPEG
        </AppText>
      </Pressable>
      <PhotoGrid tab={tab} />
    </View>
  );
}

function PhotoGrid({ tab }: { tab: PhotoTab }) {
  const photos = useSellWizard().getStore(createListingPhotoStore);
  const images = useSellForm((form) => form.images);
  const uploads = useStore(photos, (state) => state.uploads).filter((upload) => upload.tab === tab);
  const tabPhotos = photosOfTab(images, tab);
  if (tabPhotos.length + uploads.length === 0) return null;
  return (
    <View style={styles.uploaded}>
      <FieldLabel text="ALL UPLOADED PHOTOS" />
      <View style={styles.grid}>
        {tabPhotos.map((photo, index) => (
          <PhotoTile
            key={getPhotoUrl(photo)}
            uri={photos.getDisplayUri(photo)}
            name={`Photo ${index + 1} of ${tabPhotos.length}`}
            isCover={photo === images[0]}
            isFirst={index === 0}
            isLast={index === tabPhotos.length - 1}
            onMove={(by) => photos.movePhoto(tab, index, index + by)}
            onMakeCover={() => photos.makeCoverPhoto(photo)}
            onRemove={() => photos.removePhoto(photo)}
          />
        ))}
        {uploads.map((upload) => (
          <UploadTile
            key={upload.id}
            upload={upload}
            onRetry={() => photos.retryUpload(upload)}
            onRemove={() => photos.removeUpload(upload)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  groups: { gap: 12 },
  notice: { marginTop: 12 },
  tip: {
    flexDirection: 'row',
    gap: 10,
    padding: 14,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.warningAlpha12, Colors.bgPrimary),
  },
  tipText: { flex: 1, color: Colors.textPrimary },
  zone: {
    alignItems: 'center',
    gap: 4,
    padding: 20,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: Colors.borderHi,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  centred: { textAlign: 'center' },
  uploaded: { gap: 8 },
  // Cancels out the outer padding of the tiles.
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4 },
});
