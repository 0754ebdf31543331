import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import type { Framing } from './framing';

interface FramedImageProps {
  uri: string;
  framing: Framing;
  /** For a picture that users can enlarge. Doesn't reduce its resolution to the size of its frame. */
  keepsFullResolution?: boolean;
  onError?: () => void;
}

/** Fills its parent, which must clip it with `overflow: 'hidden'`. */
export const FramedImage = ({
  uri,
  framing: { fit, x, y, zoom },
  keepsFullResolution,
  onError,
}: FramedImageProps) => (
  <Image
    // Removes the previous picture as soon as `uri` changes. By default, it stays until the new one has loaded.
    recyclingKey={uri}
    source={{ uri }}
    // Sets an empty `alt` text in browsers. Without it, screen readers may read out the URL.
    accessibilityLabel=""
    contentFit={fit}
    contentPosition={{ left: `${x}%`, top: `${y}%` }}
    allowDownscaling={!keepsFullResolution && zoom === 1}
    cachePolicy="memory-disk"
    transition={150}
    onError={onError}
    style={[
      StyleSheet.absoluteFill,
      zoom > 1 && { transform: [{ scale: zoom }], transformOrigin: [`${x}%`, `${y}%`, 0] },
    ]}
  />
);
