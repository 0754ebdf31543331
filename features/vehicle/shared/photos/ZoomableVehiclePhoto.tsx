import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useOnReconnect } from '@/core/requests/useOnReconnect';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Radius, Type } from '@/ui/tokens';
import { PhotoButton } from './PhotoButton';
import { boundPhotoPan, boundPhotoScale, photoPinchOffset } from './photoZoomRules';

/** Up to this scale, a photo counts as not zoomed, because a pinch may end just above 1. */
const MIN_ZOOMED_SCALE = 1.05;

interface ZoomableVehiclePhotoProps {
  /** Without the `#vl-photo=…` fragment that stored URLs may have. */
  uri: string;
  width: number;
  height: number;
  /** Called after a sideways swipe on a photo that isn't zoomed. In points, and in points per second. */
  onSwipe: (translationX: number, velocityX: number) => void;
}

/** Needs a new `key` for another photo or size. */
export function ZoomableVehiclePhoto({ uri, width, height, onSwipe }: ZoomableVehiclePhotoProps) {
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const pinch = useSharedValue({ startScale: 1, startX: 0, startY: 0, focalX: 0, focalY: 0 });
  const pinching = useSharedValue(false);
  const pan = useSharedValue({ panX: 0, panY: 0, panZoomed: false });
  /** Whether the current touch has had more than one finger. */
  const multiTouch = useSharedValue(false);
  const [displayScale, setDisplayScale] = useState(1);
  const [isMissing, setIsMissing] = useState(false);
  useOnReconnect(isMissing, () => setIsMissing(false));

  const pinchGesture = Gesture.Pinch()
    .withTestId('photo-pinch')
    .onStart(({ focalX, focalY }) => {
      pinching.set(true);
      multiTouch.set(true);
      pinch.set({ startScale: scale.get(), startX: x.get(), startY: y.get(), focalX, focalY });
    })
    .onUpdate((event) => {
      const { startScale, startX, startY, focalX, focalY } = pinch.get();
      const next = boundPhotoScale(startScale * event.scale);
      x.set(photoPinchOffset(startX, focalX, event.focalX, width, startScale, next));
      y.set(photoPinchOffset(startY, focalY, event.focalY, height, startScale, next));
      scale.set(next);
    })
    .onFinalize(() => {
      if (!pinching.get()) return;
      pinching.set(false);
      scheduleOnRN(setDisplayScale, scale.get());
    });

  const panGesture = Gesture.Pan()
    .withTestId('photo-pan')
    .maxPointers(1)
    .minDistance(12)
    .onTouchesDown(({ numberOfTouches }) => {
      multiTouch.set(numberOfTouches > 1);
    })
    .onStart(() => {
      pan.set({ panX: x.get(), panY: y.get(), panZoomed: scale.get() > MIN_ZOOMED_SCALE });
    })
    .onUpdate(({ translationX, translationY }) => {
      const { panX, panY, panZoomed } = pan.get();
      if (pinching.get() || !panZoomed) return;
      x.set(boundPhotoPan(panX + translationX, width, scale.get()));
      y.set(boundPhotoPan(panY + translationY, height, scale.get()));
    })
    .onEnd(({ translationX, translationY, velocityX }, isDone) => {
      const isWhole = !pan.get().panZoomed && scale.get() <= MIN_ZOOMED_SCALE;
      const isSideways = Math.abs(translationX) > 1.4 * Math.abs(translationY);
      if (isDone && isWhole && isSideways && !pinching.get() && !multiTouch.get()) {
        scheduleOnRN(onSwipe, translationX, velocityX);
      }
    });

  const doubleTap = Gesture.Tap()
    .withTestId('photo-double-tap')
    .numberOfTaps(2)
    // Without this limit, two quick swipes would count as a double tap.
    .maxDistance(30)
    .maxDelay(300)
    .onEnd((event, isDone) => {
      if (!isDone) return;
      const next = scale.get() > MIN_ZOOMED_SCALE ? 1 : 2;
      x.set(photoPinchOffset(x.get(), event.x, event.x, width, scale.get(), next));
      y.set(photoPinchOffset(y.get(), event.y, event.y, height, scale.get(), next));
      scale.set(next);
      scheduleOnRN(setDisplayScale, next);
    });

  function zoomTo(target: number) {
    const next = boundPhotoScale(target);
    x.set(boundPhotoPan((x.get() * next) / scale.get(), width, next));
    y.set(boundPhotoPan((y.get() * next) / scale.get(), height, next));
    scale.set(next);
    setDisplayScale(next);
  }

  const photoStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));

  return (
    <View style={[styles.frame, { width, height }]}>
      <GestureDetector gesture={Gesture.Simultaneous(pinchGesture, panGesture, doubleTap)}>
        <View style={StyleSheet.absoluteFill}>
          <Animated.View testID="photo" style={[StyleSheet.absoluteFill, styles.photo, photoStyle]}>
            <Photo
              uri={uri}
              fit="contain"
              keepsFullResolution
              icon={null}
              onError={() => setIsMissing(true)}
              style={[StyleSheet.absoluteFill, styles.background]}
            >
              {isMissing ? (
                <AppText role="alert" style={styles.missing}>
                  This photo couldn’t be loaded
                </AppText>
              ) : null}
            </Photo>
          </Animated.View>
        </View>
      </GestureDetector>
      {isMissing ? null : (
        <View style={styles.bar}>
          <PhotoButton
            size={Type.h5}
            label="−"
            accessibilityLabel="Zoom out"
            disabled={displayScale <= 1}
            onPress={() => zoomTo(scale.get() - 0.5)}
          />
          <PhotoButton
            size={Type.h5}
            label={`${Math.round(displayScale * 100)}%`}
            accessibilityLabel="Reset photo zoom"
            onPress={() => zoomTo(1)}
          />
          <PhotoButton
            size={Type.h5}
            label="+"
            accessibilityLabel="Zoom in"
            disabled={displayScale >= 4}
            onPress={() => zoomTo(scale.get() + 0.5)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  photo: { pointerEvents: 'none' },
  missing: { color: Colors.onAccentMuted },
  background: { backgroundColor: 'transparent' },
  bar: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    borderRadius: Radius.pill,
    backgroundColor: '#111111DD',
  },
});
