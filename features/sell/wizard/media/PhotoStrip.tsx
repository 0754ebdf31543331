import { FlatList, StyleSheet } from 'react-native';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { createListingPhotos } from './listingPhotos';

/** The photos in their order, to be looked at. */
export function PhotoStrip() {
  const { nearest } = useSellWizard().part(createListingPhotos);
  const images = useSellForm((form) => form.images);
  if (images.length === 0) return <Words kind="note">No photos added yet.</Words>;
  return (
    <FlatList
      horizontal
      data={images}
      keyExtractor={(photo) => photo}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
      renderItem={({ item, index }) => (
        <Photo uri={nearest(item)} label={`Photo ${index + 1}`} style={styles.photo} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  strip: { gap: 8 },
  photo: { width: 80, height: 60, borderRadius: Radius.chip },
});
