import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';

interface VehicleHeaderProps {
  photo: string | null | undefined;
  title: string;
  /** Shown below the title. */
  children: ReactNode;
  /** Shown after the title, or below it if the text is large. */
  trailing?: ReactNode;
}

/** Puts the photo beside the title, or above it if the text is large. */
export function VehicleHeader({ photo, title, children, trailing }: VehicleHeaderProps) {
  const isStacked = useLargeText();
  return (
    <View style={[styles.header, isStacked && styles.stacked]}>
      <Photo uri={photo} style={styles.photo} />
      <View style={[styles.texts, !isStacked && styles.sideBySide]}>
        <AppText kind="cardTitle" numberOfLines={isStacked ? undefined : 2}>
          {title}
        </AppText>
        {children}
      </View>
      {trailing}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', gap: 12 },
  stacked: { flexDirection: 'column' },
  photo: { width: 72, height: 72, borderRadius: Radius.chip },
  texts: { gap: 6 },
  sideBySide: { flex: 1 },
});
