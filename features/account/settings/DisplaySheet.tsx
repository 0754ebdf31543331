import { ScrollView } from 'react-native';
import { BottomSheet } from '@/ui/BottomSheet';
import { fallbackFits } from './ImageRow';
import { ProfileImageAdjustment } from './ProfileImageAdjustment';
import type { AccountImages } from './useAccountImages';

/** The sheet in which the profile photo or the logo is framed. */
export function DisplaySheet({ images }: { images: AccountImages }) {
  const { adjusted: kind } = images;
  return (
    <BottomSheet
      fillHeight
      title="Adjust display"
      maxHeightPercent={90}
      visible={kind !== null}
      onClose={() => images.adjust(null)}
    >
      {kind ? (
        <ScrollView showsVerticalScrollIndicator={false}>
          <ProfileImageAdjustment
            key={kind}
            uri={images[kind].uri}
            fallbackFit={fallbackFits[kind]}
            onSave={images[kind].saveDisplay}
            onClose={() => images.closeDisplay(kind)}
          />
        </ScrollView>
      ) : null}
    </BottomSheet>
  );
}
