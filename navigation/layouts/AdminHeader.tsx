/*
 * Renders the header row of admin pages: an optional back button, the title with an optional
 * subtitle, and an optional refresh control. It has no navigation of its own, so the page decides
 * what going back means.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import type { LoadState } from '@/ui/PageHeading';
import { pageColumn } from '@/ui/pageColumn';
import { Radius, Type } from '@/ui/tokens';
import { WebRefreshButton } from '@/ui/WebRefreshButton';

interface Props {
  title: string;
  /**
   * An empty string counts as no subtitle and leaves no gap below the title.
   */
  subtitle?: string;
  /**
   * Leave it out to hide the back button, for example on a page with nothing to return to.
   */
  onBack?: () => void;
  /** Adds a refresh button in browsers. */
  load?: LoadState;
}

export function AdminHeader({ title, subtitle, onBack, load }: Props) {
  // The header pads itself below the status bar, so a parent that also applies the top inset would
  // double the space.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[pageColumn, styles.header, { paddingTop: top + 12 }]}>
      {onBack && (
        <IconButton
          accessibilityLabel="Go back"
          icon={
            <View style={styles.back}>
              <Ionicons name="chevron-back" size={18} color={Colors.textPrimary} />
            </View>
          }
          onPress={onBack}
        />
      )}
      <View style={styles.texts}>
        <AppText kind="section" aria-level={1} maxFontSizeMultiplier={1.4} style={styles.title}>
          {title}
        </AppText>
        {subtitle ? <AppText kind="fact">{subtitle}</AppText> : null}
      </View>
      {load ? <WebRefreshButton busy={load.refreshing} onPress={load.refresh} /> : null}
    </View>
  );
}

/**
 * `flex: 1` on `texts` takes the width left by the buttons, which keeps the refresh button at the
 * far end and makes a long title wrap instead of pushing it out.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 12 },
  back: {
    width: 38,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.whiteAlpha06,
  },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: Type.h4, lineHeight: 28 },
});
