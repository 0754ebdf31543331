/*
 * Shows a typed web address as a link if it can be opened, and otherwise as plain text that can be
 * selected and copied.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { normalizeExternalUrl, openExternalUrl } from './adminLinks';

/** Shows a URL that a user has typed. */
export function WebsiteLink({ value }: { value: string }) {
  const url = normalizeExternalUrl(value);
  if (!url) {
    return (
      <AppText selectable kind="rowTitle">
        {value}
      </AppText>
    );
  }
  return (
    <Pressable role="link" onPress={() => void openExternalUrl(url)} style={styles.link}>
      <AppText kind="rowTitle" numberOfLines={2} style={styles.label}>
        {value}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  label: { color: Colors.infoLight },
});
