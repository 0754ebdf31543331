import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import type { Framing } from './framing';

interface FramedImageProps {
  uri: string;
  framing: Framing;
  /** The picture is going to be enlarged, so it keeps pixels that its frame has no room for. */
  keepsFullResolution?: boolean;
  onError?: () => void;
}

/** A picture that fills the view around it, which clips it and so shows the wanted part. */
export const FramedImage = ({
  uri,
  framing: { fit, x, y, zoom },
  keepsFullResolution,
  onError,
}: FramedImageProps) => (
  <Image
    // A row that is used again for another picture must not show the former one.
    recyclingKey={uri}
    source={{ uri }}
    // Whoever shows it says what it is.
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
