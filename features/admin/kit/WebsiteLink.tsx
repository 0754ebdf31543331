import { StyleSheet } from 'react-native';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { Words } from '@/ui/Words';
import { normalizeExternalUrl, openExternalUrl } from './adminLinks';

/** A web address as somebody typed it. It leads there only if it is one. */
export function WebsiteLink({ value }: { value: string }) {
  const address = normalizeExternalUrl(value);
  if (!address) {
    return (
      <Words selectable kind="rowTitle">
        {value}
      </Words>
    );
  }
  return (
    <Pressable role="link" onPress={() => void openExternalUrl(address)} style={styles.link}>
      <Words kind="rowTitle" numberOfLines={2} style={styles.label}>
        {value}
      </Words>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  label: { color: Colors.infoLight },
});
