/*
 * Lists the seller's videos as links that open through the platform. The value is checked at run
 * time, and only string entries that pass `isSecureUrl` become rows.
 */
import { StyleSheet, View } from 'react-native';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { alert } from '@/platform/dialog';
import { openUrl } from '@/platform/openUrl';
import { isSecureUrl } from '@/platform/safeUrl';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';

/**
 * Handles the rejection here because the press handler discards the promise; the user then sees a
 * dialog instead of nothing happening.
 */
const open = (url: string) =>
  openUrl(url).catch(() =>
    alert({ title: 'Cannot open video', message: 'This video link is currently unavailable.' }),
  );

/** Links to the seller's videos, which open outside the app. */
export function SellerVideos({ urls }: { urls: unknown }) {
  // `urls` has no known type, so anything but an array becomes an empty list. The `typeof` test
  // comes first so that `isSecureUrl` receives only strings.
  const videos = Array.isArray(urls) ? urls.filter((url) => typeof url === 'string' && isSecureUrl(url)) : [];
  if (videos.length === 0) return null;
  // Numbers follow the filtered list: if the first of three entries is dropped, the other two are
  // shown as videos 1 and 2. The URL is the key, so it should occur once.
  return (
    <PageSection title="SELLER VEHICLE VIDEOS">
      <RowsCard>
        {videos.map((url, index) => (
          <Pressable
            key={url}
            role="link"
            aria-label={`Open seller vehicle video ${index + 1}`}
            onPress={() => void open(url)}
            style={styles.video}
          >
            <Ionicons name="videocam-outline" size={20} color={Colors.textMuted} />
            <View style={styles.texts}>
              <AppText kind="rowTitle">{`View video ${index + 1}`}</AppText>
              <AppText kind="fact" numberOfLines={1}>
                {url}
              </AppText>
            </View>
            <Ionicons name="open-outline" size={18} color={Colors.textMuted} />
          </Pressable>
        ))}
      </RowsCard>
    </PageSection>
  );
}

const styles = StyleSheet.create({
  video: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  texts: { flex: 1, gap: 2 },
});
