import { FlatList, StyleSheet } from 'react-native';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { ReviewSection } from './ReviewSection';

export function PhotosReview() {
  const images = useSellForm((form) => form.images);
  return (
    <ReviewSection title={`Photos (${images.length})`} step="MEDIA">
      {images.length > 0 ? (
        <FlatList
          horizontal
          data={images}
          keyExtractor={(photo) => photo}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.strip}
          renderItem={({ item, index }) => (
            <Photo uri={item} label={`Photo ${index + 1}`} style={styles.photo} />
          )}
        />
      ) : (
        <Words kind="note">No photos added yet.</Words>
      )}
    </ReviewSection>
  );
}

const styles = StyleSheet.create({
  strip: { gap: 8 },
  photo: { width: 80, height: 60, borderRadius: Radius.chip },
});
