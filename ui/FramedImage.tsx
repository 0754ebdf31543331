import { useEffect, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Framing } from './profileImagePresentation';

interface Size {
  width: number;
  height: number;
}

/** Where the picture lies in its frame. An enlarged one is aligned by the same two percentages. */
export function placePicture(frame: Size, picture: Size, { fit, x, y, zoom }: Framing) {
  const scales = [frame.width / picture.width, frame.height / picture.height];
  const scale = zoom * (fit === 'cover' ? Math.max(...scales) : Math.min(...scales));
  const width = picture.width * scale;
  const height = picture.height * scale;
  return {
    left: ((frame.width - width) * x) / 100,
    top: ((frame.height - height) * y) / 100,
    width,
    height,
  };
}

interface FramedImageProps {
  uri: string;
  framing: Framing;
  /** The frame's size, shape and background. */
  style?: StyleProp<ViewStyle>;
}

/** A picture of which the frame shows the wanted part. */
export function FramedImage({ uri, framing, style }: FramedImageProps) {
  const [frame, setFrame] = useState<Size>();
  const [picture, setPicture] = useState<Size & { uri: string }>();

  useEffect(() => {
    let isWanted = true;
    Image.getSize(
      uri,
      (width, height) => isWanted && setPicture({ uri, width, height }),
      // The frame stays empty.
      () => {},
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);

  return (
    <View onLayout={({ nativeEvent: { layout } }) => setFrame(layout)} style={[style, styles.frame]}>
      {frame && picture?.uri === uri ? (
        <Image
          // An address never gets another picture.
          source={{ uri, cache: 'force-cache' }}
          resizeMode="stretch"
          style={[styles.picture, placePicture(frame, picture, framing)]}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  picture: { position: 'absolute' },
});
