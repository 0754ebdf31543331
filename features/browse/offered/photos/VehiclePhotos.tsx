import { useState } from 'react';
import { ImageCarousel } from './ImageCarousel';
import { ImageLightbox } from './ImageLightbox';

interface VehiclePhotosProps {
  images: readonly string[];
  width: number;
  height: number;
  showIndicator?: boolean;
  /** The box of a vehicle without photos has been pressed. */
  onPressEmpty?: () => void;
}

/** A card's photos: a tap shows them over the whole screen, and the card follows to the photo seen last. */
export function VehiclePhotos({ images, width, height, showIndicator, onPressEmpty }: VehiclePhotosProps) {
  const [index, setIndex] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const open = (pressed: number) => {
    setIndex(pressed);
    setIsOpen(true);
  };
  return (
    <>
      <ImageCarousel
        images={images}
        width={width}
        height={height}
        showIndicator={showIndicator}
        onPress={images.some(Boolean) ? open : onPressEmpty}
        activeIndex={index}
        onIndexChange={setIndex}
      />
      <ImageLightbox
        visible={isOpen}
        images={images}
        initialIndex={index}
        onIndexChange={setIndex}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}
