/*
 * Shows the form's photos in order as a row of small, horizontally scrolling thumbnails without
 * controls. The form holds the list of photo strings, and the photo store turns each one into the
 * URI that is displayed.
 */
import { FlatList, StyleSheet } from 'react-native';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { createListingPhotoStore } from './listingPhotoStore';

export function PhotoStrip() {
  const { getDisplayUri } = useSellWizard().getStore(createListingPhotoStore);
  // Each photo string is also its list key, so the same photo must not occur twice in the form.
  const images = useSellForm((form) => form.images);
  if (images.length === 0) return <AppText kind="note">No photos added yet.</AppText>;
  return (
    <FlatList
      horizontal
      data={images}
      keyExtractor={(photo) => photo}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
      renderItem={({ item, index }) => (
        <Photo uri={getDisplayUri(item)} label={`Photo ${index + 1}`} style={styles.photo} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  strip: { gap: 8 },
  photo: { width: 80, height: 60, borderRadius: Radius.chip },
});
