import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDeferredImport } from '@/core/loading/useDeferredImport';
import { Colors } from '@/ui/colors';
import { Modal } from '@/ui/Modal';
import { Type } from '@/ui/tokens';
import { PhotoButton } from './PhotoButton';

interface ImageLightboxProps {
  visible: boolean;
  /** The addresses as they are stored; empty ones are left out. */
  images: string[];
  /** The photo to begin with. */
  initialIndex?: number;
  /** Asks the owner to set `visible` to false. */
  onClose: () => void;
  /** Tells which photo is shown after each move, so that the page beneath can follow. */
  onIndexChange?: (index: number) => void;
}

/** Photos over the whole screen, each shown whole, to look at closely. */
export function ImageLightbox({ visible, ...lightbox }: ImageLightboxProps) {
  const [hasOpened, setHasOpened] = useState(visible);
  if (visible && !hasOpened) setHasOpened(true);
  const photos = lightbox.images.filter(Boolean);
  // Most cards in a list are never opened.
  return hasOpened && photos.length > 0 ? (
    <OpenedLightbox {...lightbox} visible={visible} images={photos} />
  ) : null;
}

const importViewer = () => import('./PhotoViewer');

/** The first screen's photos needn't wait for the code that moves and enlarges them. */
function OpenedLightbox({ visible, images, onClose, ...viewer }: ImageLightboxProps) {
  const PhotoViewer = useDeferredImport(importViewer)?.PhotoViewer;
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      visible={visible}
      animationType="fade"
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onClose}
      aria-label="Vehicle photos"
    >
      {PhotoViewer ? (
        <PhotoViewer {...viewer} isOpen={visible} photos={images} onClose={onClose} />
      ) : (
        <View style={[styles.waiting, { paddingTop: top + 4 }]}>
          <PhotoButton size={Type.h4} label="Close" accessibilityLabel="Close photo" onPress={onClose} />
        </View>
      )}
    </Modal>
  );
}

const styles = StyleSheet.create({
  waiting: { flex: 1, alignItems: 'flex-end', paddingHorizontal: 8, backgroundColor: Colors.black },
});
