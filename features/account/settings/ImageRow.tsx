import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { PresentedProfileImage } from '@/ui/PresentedProfileImage';
import { Pressable } from '@/ui/Pressable';
import { TextLink } from '@/ui/TextLink';
import { Radius } from '@/ui/tokens';
import type { AccountImages, ImageKind } from './useAccountImages';

const labels = {
  profile: { change: 'Change photo', adjust: 'Adjust profile display', remove: 'Remove profile photo' },
  business: { change: 'Change logo', adjust: 'Adjust logo display', remove: 'Remove business logo' },
};

interface ImageRowProps {
  kind: ImageKind;
  images: AccountImages;
  disabled: boolean;
  fallback: ReactNode;
}

export function ImageRow({ kind, images, disabled, fallback }: ImageRowProps) {
  const { uri, fallbackFit, busy, pick, remove } = images[kind];
  const { change, adjust, remove: removeLabel } = labels[kind];
  // Both images share the sheet that opens after an upload, so only one can change at a time.
  const isLocked = disabled || images.isAnyBusy;
  return (
    <View>
      <Pressable
        role="button"
        aria-label={change}
        aria-busy={busy}
        disabled={isLocked}
        onPress={pick}
        style={styles.row}
      >
        <View style={styles.circle}>
          {busy ? (
            <ActivityIndicator color={Colors.accent} />
          ) : uri ? (
            <PresentedProfileImage uri={uri} fallbackFit={fallbackFit} style={styles.image} />
          ) : (
            fallback
          )}
        </View>
        <View style={styles.texts}>
          <AppText kind="rowTitle">{change}</AppText>
          <AppText kind="note">JPG or PNG, square works best</AppText>
        </View>
      </Pressable>
      {uri ? (
        <View style={styles.links}>
          <TextLink
            role="button"
            label={adjust}
            disabled={isLocked}
            onPress={() => images.openAdjustSheet(kind)}
          />
          <TextLink role="button" label={removeLabel} disabled={isLocked} onPress={remove} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 14 },
  circle: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.bgTertiary,
  },
  image: { width: 56, height: 56, borderRadius: 28 },
  texts: { flex: 1, gap: 2 },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
});
