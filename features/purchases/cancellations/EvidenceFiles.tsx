import { StyleSheet, View } from 'react-native';
import { openOrTell } from '@/core/openOrTell';
import type { SaleCancellation } from '@/data/sales/saleCancellation';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';

const unopened = {
  title: 'File unavailable',
  message: 'This file could not be opened. Refresh the page and try again.',
};

/** The photos and videos with a request, which only the two sides and the team may open. */
export const EvidenceFiles = ({ files }: { files: SaleCancellation['evidence'] }) => (
  <View>
    <Words kind="caption">PRIVATE EVIDENCE</Words>
    {files.map(({ id, url, fileName, mimeType }) => (
      <Pressable
        key={id}
        role="link"
        aria-label={`Open ${fileName}`}
        disabled={!url}
        onPress={() => url && openOrTell(url, unopened)}
        style={[styles.file, !url && styles.missing]}
      >
        <Ionicons
          name={mimeType.startsWith('video/') ? 'videocam-outline' : 'image-outline'}
          size={20}
          color={Colors.textMuted}
        />
        <Words kind="rowTitle" numberOfLines={1} style={styles.name}>
          {fileName}
        </Words>
        <Ionicons name="open-outline" size={18} color={Colors.textMuted} />
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  file: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  missing: { opacity: 0.45 },
  name: { flex: 1 },
});
