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
  /** The address as it is stored. Without one, or when it can't be shown, the box has an icon in its middle. */
  uri: string | null | undefined;
  /** What screen readers say; nothing for a picture beside its own words. */
  label?: string;
  /** The box's size and corners. */
  style?: StyleProp<ViewStyle>;
  /** Left out, a vehicle's photo is framed as its seller has set it, and any other picture fills the box. */
  fit?: Framing['fit'];
  /** The photo is going to be enlarged. */
  keepsFullResolution?: boolean;
  /** Null where something else stands in the middle. */
  icon?: IconName | null;
  /** The address gives no picture, or none any more. */
  onError?: () => void;
  /** What stands on the photo. */
  children?: ReactNode;
}

/** A photo in a box of its own. Pictures are kept in memory and on the device, and fade in. */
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
  // An outage breaks pictures that are still there.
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
