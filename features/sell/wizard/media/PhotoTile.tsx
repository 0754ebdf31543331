/*
 * Draws the square tiles for a listing's photos, both those already added and those still
 * uploading or failed. Both exported tiles wrap the same inner tile, which draws the picture and
 * the remove button, and they pass in their own controls as children. Nothing here holds state:
 * order, cover and upload progress come in as props, and each press goes out through a callback.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import type { Upload } from './listingPhotoStore';

/**
 * The parent works out the position flags. For a list of one photo, `isFirst` and `isLast` should
 * both be true, which disables both arrows.
 */
interface PhotoTileProps {
  uri: string;
  /** Such as "Photo 3 of 12". */
  name: string;
  /**
   * Shows the COVER label and hides the button that would make this photo the cover.
   */
  isCover: boolean;
  isFirst: boolean;
  isLast: boolean;
  /**
   * -1 moves the photo one place towards the start, 1 one place towards the end. The arrows are
   * disabled at the ends, so the first photo never asks for -1 nor the last for 1.
   */
  onMove: (by: -1 | 1) => void;
  onMakeCover: () => void;
  onRemove: () => void;
}

export const PhotoTile = ({
  uri,
  name,
  isCover,
  isFirst,
  isLast,
  onMove,
  onMakeCover,
  onRemove,
}: PhotoTileProps) => (
  <Tile uri={uri} name={name} isCover={isCover} onRemove={onRemove}>
    {isCover ? null : (
      <CornerButton name="Make cover photo" icon="star-outline" onPress={onMakeCover} style={styles.left} />
    )}
    <View style={styles.bottomButtons}>
      <BottomButton
        name="Move photo earlier"
        icon="chevron-back"
        disabled={isFirst}
        onPress={() => onMove(-1)}
      />
      <BottomButton
        name="Move photo later"
        icon="chevron-forward"
        disabled={isLast}
        onPress={() => onMove(1)}
      />
    </View>
  </Tile>
);

/**
 * `hasFailed` picks both the spoken name and the bottom control: a retry button after a failure,
 * otherwise the progress bar. `progress` is a percentage. At 3 the bar is drawn 10% wide, but
 * screen readers still get 3.
 */
interface UploadTileProps {
  upload: Upload;
  onRetry: () => void;
  onRemove: () => void;
}

/** A photo that is uploading, or has failed to upload. */
export const UploadTile = ({ upload, onRetry, onRemove }: UploadTileProps) => (
  <Tile
    uri={upload.uri}
    name={upload.hasFailed ? 'Photo not uploaded' : 'Photo uploading'}
    isDimmed
    onRemove={onRemove}
  >
    <View style={styles.bottomButtons}>
      {upload.hasFailed ? (
        <BottomButton
          name="Try this photo again"
          icon="refresh"
          color={Colors.errorLight}
          onPress={onRetry}
        />
      ) : (
        <View
          role="progressbar"
          aria-label="Upload"
          aria-valuemin={0}
          aria-valuemax={100}
          aria-valuenow={upload.progress}
          style={styles.progress}
        >
          {/* At least 10%, so that the bar is visible from the start. */}
          <View style={[styles.done, { width: `${Math.max(10, upload.progress)}%` }]} />
        </View>
      )}
    </View>
  </Tile>
);

/**
 * `children` are the controls that differ between the two kinds of tile. They come before the
 * remove button, so that button is last in the reading order.
 */
interface TileProps {
  uri: string;
  name: string;
  isCover?: boolean;
  isDimmed?: boolean;
  onRemove: () => void;
  children: ReactNode;
}

/**
 * Dimming applies to the photo alone, so the buttons over and under an uploading photo keep their
 * full strength.
 */
const Tile = ({ uri, name, isCover, isDimmed, onRemove, children }: TileProps) => (
  <View role="group" aria-label={name} style={styles.tile}>
    <Photo uri={uri} fit="cover" style={[styles.photo, isDimmed && styles.dimmed]}>
      {isCover ? (
        <AppText kind="caption" maxFontSizeMultiplier={1.2} style={styles.cover}>
          COVER
        </AppText>
      ) : null}
    </Photo>
    {children}
    <CornerButton name="Remove photo" icon="close" onPress={onRemove} style={styles.right} />
  </View>
);

/**
 * Shared by both kinds of button, but `style` has an effect only on `CornerButton`, and `color`
 * and `disabled` only on `BottomButton`. `name` is the only text a screen reader gets, because the
 * buttons show just an icon.
 */
interface ControlProps {
  name: string;
  icon: IconName;
  color?: string;
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * The pressable area is up to 40 wide and 40 high, larger than the visible circle of 24. `style`
 * puts it in the left or right corner.
 */
const CornerButton = ({ name, icon, onPress, style }: ControlProps) => (
  <Pressable role="button" aria-label={name} onPress={onPress} style={[styles.corner, style]}>
    <View style={styles.cornerCircle}>
      <Ionicons name={icon} size={14} color={Colors.onAccent} />
    </View>
  </Pressable>
);

const BottomButton = ({ name, icon, color = Colors.textSecondary, disabled, onPress }: ControlProps) => (
  <Pressable
    role="button"
    aria-label={name}
    disabled={disabled}
    onPress={onPress}
    style={[styles.bottomButton, disabled && styles.disabled]}
  >
    <Ionicons name={icon} size={20} color={color} />
  </Pressable>
);

/**
 * A tile takes a quarter of its parent's width. The bottom row is 44 high for arrows, retry button
 * and progress bar alike, so a tile keeps its height when an upload fails. Corner buttons reach
 * their full width of 40 once the tile is about 87 wide, since 46% of 87 is 40. On narrower tiles
 * they shrink.
 */
const styles = StyleSheet.create({
  tile: { width: '25%', padding: 4 },
  photo: { width: '100%', aspectRatio: 1, borderRadius: Radius.chip },
  dimmed: { opacity: 0.5 },
  cover: {
    position: 'absolute',
    bottom: 4,
    left: 4,
    paddingHorizontal: 5,
    paddingVertical: 3,
    borderRadius: 4,
    overflow: 'hidden',
    letterSpacing: 0.3,
    color: Colors.onAccent,
    backgroundColor: Colors.accent,
  },
  // A photo can have two of these buttons side by side.
  corner: { position: 'absolute', top: 4, width: '46%', maxWidth: 40, height: 40, padding: 4 },
  left: { left: 4 },
  right: { right: 4, alignItems: 'flex-end' },
  cornerCircle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Colors.blackAlpha55,
  },
  bottomButtons: { height: 44, flexDirection: 'row', alignItems: 'center' },
  bottomButton: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.3 },
  progress: {
    flex: 1,
    height: 4,
    borderRadius: Radius.pill,
    overflow: 'hidden',
    backgroundColor: Colors.bgSurface,
  },
  done: { height: '100%', borderRadius: Radius.pill, backgroundColor: Colors.accent },
});
