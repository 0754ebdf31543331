import { useIsFocused } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FontFamily, Type } from '@/ui/tokens';
import { parseVehicleImagePresentation } from '@/ui/vehicleImagePresentation';
import {
  clampPhotoIndex,
  fullscreenPhotoAccessibilityLabel,
  fullscreenPhotoCounter,
  getNextFullscreenPhotoIndex,
} from './fullscreenPhotoRules';
import { PhotoButton } from './PhotoButton';
import { ZoomableVehiclePhoto } from './ZoomableVehiclePhoto';

const HEADER_HEIGHT = 56;
const FOOTER_HEIGHT = 60;

interface PhotoViewerProps {
  /** `false` during the closing animation, in which the last photo stays. */
  isOpen: boolean;
  photos: string[];
  initialIndex?: number;
  onClose: () => void;
  onIndexChange?: (index: number) => void;
}

export function PhotoViewer({ isOpen, photos, initialIndex = 0, onClose, onIndexChange }: PhotoViewerProps) {
  const window = useWindowDimensions();
  const isFocused = useIsFocused();
  const { top, bottom } = useSafeAreaInsets();
  const count = photos.length;
  const height = Math.max(1, window.height - top - bottom - HEADER_HEIGHT - FOOTER_HEIGHT);

  const getInitialState = () => ({ initialIndex, count, index: clampPhotoIndex(initialIndex, count) });
  const [shown, setShown] = useState(getInitialState);
  if (isOpen && (shown.initialIndex !== initialIndex || shown.count !== count)) setShown(getInitialState());
  const index = clampPhotoIndex(shown.index, count);
  const getPhotoUri = (index: number) => parseVehicleImagePresentation(photos[index]).src;
  const uri = getPhotoUri(index);

  const previousUri = getPhotoUri(index - 1);
  const nextUri = getPhotoUri(index + 1);
  useEffect(() => {
    void Image.prefetch([nextUri, previousUri].filter(Boolean));
  }, [nextUri, previousUri]);

  // Close when another screen opens, because the photos would cover it.
  const closeViewer = useEffectEvent(onClose);
  useEffect(() => {
    if (!isFocused) closeViewer();
  }, [isFocused]);

  function show(requestedIndex: number) {
    const next = clampPhotoIndex(requestedIndex, count);
    setShown({ ...shown, index: next });
    onIndexChange?.(next);
  }

  const swipe = (translationX: number, velocityX: number) =>
    show(
      getNextFullscreenPhotoIndex({
        currentIndex: index,
        photoCount: count,
        translationX,
        velocityX,
        zoomScale: 1,
        viewportWidth: window.width,
      }),
    );

  return (
    <GestureHandlerRootView style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <StatusBar barStyle="light-content" />
      <View style={[styles.row, { height: HEADER_HEIGHT }]}>
        <AppText
          aria-live="polite"
          aria-label={fullscreenPhotoAccessibilityLabel(index, count)}
          maxFontSizeMultiplier={1.6}
          style={styles.counter}
        >
          {fullscreenPhotoCounter(index, count)}
        </AppText>
        <PhotoButton size={Type.h4} label="Close" accessibilityLabel="Close photo" onPress={onClose} />
      </View>
      <ZoomableVehiclePhoto
        key={`${index} ${uri} ${window.width} ${height}`}
        uri={uri}
        width={window.width}
        height={height}
        onSwipe={swipe}
      />
      <View style={[styles.row, { height: FOOTER_HEIGHT }]}>
        <PhotoButton
          size={Type.h4}
          label="‹"
          accessibilityLabel="Previous vehicle photo"
          disabled={index === 0}
          onPress={() => show(index - 1)}
        />
        <AppText kind="fact" maxFontSizeMultiplier={1.6} style={styles.hint}>
          Pinch or double-tap to zoom
        </AppText>
        <PhotoButton
          size={Type.h4}
          label="›"
          accessibilityLabel="Next vehicle photo"
          disabled={index === count - 1}
          onPress={() => show(index + 1)}
        />
      </View>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.black },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 8 },
  counter: {
    paddingHorizontal: 12,
    fontFamily: FontFamily.medium,
    fontSize: Type.h4,
    lineHeight: 28,
    color: Colors.onAccent,
  },
  hint: { flexShrink: 1, textAlign: 'center', color: Colors.onAccentMuted },
});
