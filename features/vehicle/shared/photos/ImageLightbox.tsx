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
  /** The stored URLs, which may have a `#vl-photo=…` fragment. Empty URLs are left out. */
  images: string[];
  initialIndex?: number;
  onClose: () => void;
  /** Called with the index of the photo in view, so that the page behind can show the same photo. */
  onIndexChange?: (index: number) => void;
}

/** Shows photos on the whole screen, where users can zoom. */
export function ImageLightbox({ visible, ...lightbox }: ImageLightboxProps) {
  const [hasOpened, setHasOpened] = useState(visible);
  if (visible && !hasOpened) setHasOpened(true);
  const photos = lightbox.images.filter(Boolean);
  // Render nothing before the first opening: in a list, most lightboxes are never opened.
  return hasOpened && photos.length > 0 ? (
    <OpenedLightbox {...lightbox} visible={visible} images={photos} />
  ) : null;
}

const importViewer = () => import('./PhotoViewer');

/** Loads the viewer's code at the first opening, because the first screen doesn't need it. */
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
