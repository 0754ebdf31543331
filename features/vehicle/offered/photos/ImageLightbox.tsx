import { useState } from 'react';
import { Modal } from '@/ui/Modal';

interface ImageLightboxProps {
  visible: boolean;
  /** The addresses as they are stored; empty ones are left out. */
  images: readonly string[];
  /** The photo to begin with. */
  initialIndex?: number;
  /** Asks the owner to set `visible` to false. */
  onClose: () => void;
  /** Tells which photo is shown after each move, so that the page beneath can follow. */
  onIndexChange?: (index: number) => void;
}

/** Photos over the whole screen, each shown whole, to look at closely. */
export function ImageLightbox({ visible, images, onClose, ...viewer }: ImageLightboxProps) {
  const [hasOpened, setHasOpened] = useState(visible);
  if (visible && !hasOpened) setHasOpened(true);
  const photos = images.filter(Boolean);
  // Most cards in a list are never opened.
  if (!hasOpened || photos.length === 0) return null;
  const { PhotoViewer } = require('./PhotoViewer') as typeof import('./PhotoViewer');
  return (
    <Modal
      visible={visible}
      animationType="fade"
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onClose}
      aria-label="Vehicle photos"
    >
      <PhotoViewer {...viewer} isOpen={visible} photos={photos} onClose={onClose} />
    </Modal>
  );
}
