import type { StyleProp, ViewStyle } from 'react-native';
import { FramedImage } from './FramedImage';
import { type Framing, parseProfileImagePresentation } from './profileImagePresentation';

interface PresentedProfileImageProps {
  /** The address as it is stored. */
  uri: string;
  /** The frame's size, shape and background. */
  style?: StyleProp<ViewStyle>;
  /** "contain" for logos: what holds while their owner has set nothing. */
  fallbackFit?: Framing['fit'];
}

/** A profile photo or a dealer's logo, framed as its owner has set it. */
export function PresentedProfileImage({ uri, style, fallbackFit }: PresentedProfileImageProps) {
  const { src, ...framing } = parseProfileImagePresentation(uri, fallbackFit);
  return <FramedImage uri={src} framing={framing} style={style} />;
}
