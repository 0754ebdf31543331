import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { FramedImage } from './FramedImage';
import type { Framing } from './framing';
import { parseProfileImagePresentation } from './profileImagePresentation';

interface PresentedProfileImageProps {
  /** The URL, which may end with a framing that `parseFraming` reads. */
  uri: string;
  style?: StyleProp<ViewStyle>;
  /** Applies if the owner hasn't chosen a framing. Use "contain" for logos. */
  fallbackFit?: Framing['fit'];
}

/** A profile photo or a dealer's logo, in the framing that its owner has chosen. */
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
