import type { ReactNode } from 'react';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { Colors } from './colors';
import { FramedImage } from './FramedImage';
import type { Framing } from './framing';
import { type IconName, Ionicons } from './icons';
import { parseVehicleImagePresentation } from './vehicleImagePresentation';

interface PhotoProps {
  /** The URL, which may end with a framing that `parseFraming` reads. */
  uri: string | null | undefined;
  /** For screen readers. Leave it out if the text next to the photo describes it. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  /** Overrides the framing that the seller has chosen. Without either, the photo covers the box. */
  fit?: Framing['fit'];
  /** For a photo that users can enlarge. */
  keepsFullResolution?: boolean;
  /** Shown if the photo is missing or can't be loaded. `null` leaves the box empty. */
  icon?: IconName | null;
  onError?: () => void;
  /** Drawn on top of the photo. */
  children?: ReactNode;
}

export function Photo({
  uri,
  label,
  style,
  fit,
  keepsFullResolution,
  icon = 'car-outline',
  onError,
  children,
}: PhotoProps) {
  const [failedUrl, setFailedUrl] = useState<string>();
  // The photo may only have failed because the device was offline, so try again.
  useOnReconnect(failedUrl !== undefined, () => setFailedUrl(undefined));
  const { src, ...framing } = parseVehicleImagePresentation(uri);
  return (
    <View
      {...(label ? { role: 'img', 'aria-label': label } : { 'aria-hidden': !children })}
      style={[styles.box, style]}
    >
      {src && src !== failedUrl ? (
        <FramedImage
          uri={src}
          framing={fit ? { fit, x: 50, y: 50, zoom: 1 } : framing}
          keepsFullResolution={keepsFullResolution}
          onError={() => {
            setFailedUrl(src);
            onError?.();
          }}
        />
      ) : icon ? (
        <Ionicons name={icon} size={24} color={Colors.textMuted} />
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: Colors.bgSurface,
  },
});
