import { BottomSheet } from '@/ui/BottomSheet';
import { ProfileImageAdjustment } from './ProfileImageAdjustment';
import type { AccountImages } from './useAccountImages';

export function AdjustImageSheet({ images }: { images: AccountImages }) {
  const { adjustedKind, sheet } = images;
  const { uri, fallbackFit, busy, saveDisplay } = images[adjustedKind];
  return (
    <BottomSheet
      fillHeight
      title="Adjust display"
      maxHeightPercent={90}
      busy={busy}
      visible={sheet.visible}
      onClose={sheet.close}
    >
      <ProfileImageAdjustment
        key={sheet.openCount}
        uri={uri}
        fallbackFit={fallbackFit}
        onSave={saveDisplay}
        onClose={sheet.close}
      />
    </BottomSheet>
  );
}
