import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { FramedImage } from './FramedImage';
import type { Framing } from './framing';
import { parseProfileImagePresentation } from './profileImagePresentation';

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
  const [failedUrl, setFailedUrl] = useState<string>();
  useOnReconnect(failedUrl !== undefined, () => setFailedUrl(undefined));
  const { src, ...framing } = parseProfileImagePresentation(uri, fallbackFit);
  return (
    <View style={[style, styles.frame]}>
      {src && src !== failedUrl ? (
        <FramedImage uri={src} framing={framing} onError={() => setFailedUrl(src)} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
