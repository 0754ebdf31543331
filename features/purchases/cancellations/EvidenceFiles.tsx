/*
 * Lists the files attached to a cancellation request as links that open outside the list. A file
 * without a `url` keeps its row, so that the reader knows it exists, but the row is faded and
 * can't be pressed.
 */
import { StyleSheet, View } from 'react-native';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import type { SaleCancellation } from '@/data/sales/saleCancellation';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';

/**
 * Passed along with the address on each press, for the alert when a file doesn't open.
 */
const openError = {
  title: 'File unavailable',
  message: 'This file could not be opened. Refresh the page and try again.',
};

/** Both sides of the sale and Velostra's administrators can open these files. */
export const EvidenceFiles = ({ files }: { files: SaleCancellation['evidence'] }) => (
  <View>
    <AppText kind="caption">PRIVATE EVIDENCE</AppText>
    {files.map(({ id, url, fileName, mimeType }) => (
      <Pressable
        key={id}
        role="link"
        aria-label={`Open ${fileName}`}
        disabled={!url}
        onPress={() => url && openUrlOrAlert(url, openError)}
        style={[styles.file, !url && styles.missing]}
      >
        <Ionicons
          name={mimeType.startsWith('video/') ? 'videocam-outline' : 'image-outline'}
          size={20}
          color={Colors.textMuted}
        />
        <AppText kind="rowTitle" numberOfLines={1} style={styles.name}>
          {fileName}
        </AppText>
        <Ionicons name="open-outline" size={18} color={Colors.textMuted} />
      </Pressable>
    ))}
  </View>
);

/**
 * `missing` goes with the disabled state of a file without a `url`. `name` takes up the space
 * between the two icons, which pushes the second one to the edge.
 */
const styles = StyleSheet.create({
  file: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  missing: { opacity: 0.45 },
  name: { flex: 1 },
});
