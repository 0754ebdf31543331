import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { isPdfUrl, openExternalUrl } from './adminLinks';

/** Leaves out the URL's query, which may contain a token. */
const fileName = (url: string) => (url.split('/').at(-1) as string).split('?')[0] as string;

/** Opens a stored document outside the app. */
export const DocumentLink = ({ label, url }: { label: string; url: string }) => (
  <Pressable
    role="link"
    aria-label={`Open ${label}`}
    onPress={() => void openExternalUrl(url)}
    style={styles.row}
  >
    <Photo uri={isPdfUrl(url) ? null : url} icon="document-text-outline" fit="cover" style={styles.photo} />
    <View style={styles.texts}>
      <AppText kind="rowTitle" style={styles.link}>
        Open document
      </AppText>
      <AppText kind="fact" numberOfLines={1}>
        {fileName(url)}
      </AppText>
    </View>
  </Pressable>
);

/**
 * `flex: 1` limits the texts to the width beside the photo, so that a long file name is cut off
 * instead of widening the row.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  photo: { width: 44, height: 44, borderRadius: Radius.chip },
  texts: { flex: 1, gap: 2 },
  link: { color: Colors.infoLight },
});
