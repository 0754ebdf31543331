/*
 * Renders a card of tappable admin tools, either as a plain list or as a group under a tinted
 * title band. Giving a `section` switches on the band and the marks on website items. A tap hands
 * the whole item to `openItem`, which picks between a screen and a web page.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import type { AdminToolItem } from './adminTools';
import { openItem } from './openAdminItem';

interface ToolRowsProps {
  /**
   * Labels must be unique within one list, because they are the React keys.
   */
  items: readonly AdminToolItem[];
  /** The heading above the tools. */
  section?: string;
  /**
   * Has an effect only together with `section`.
   */
  subtitle?: string;
}

/**
 * In a titled group, an item with a `webPath` gets the "Website" tag and the `open-outline` icon.
 * In a plain list it looks like the other rows, and only its `aria-label` says that it opens the
 * website.
 */
export const ToolRows = ({ items, section, subtitle }: ToolRowsProps) => (
  <Card style={styles.card}>
    {section ? (
      <View style={styles.band}>
        <AppText kind="cardTitle">{section}</AppText>
        <AppText kind="note">{subtitle}</AppText>
      </View>
    ) : null}
    {items.map((item, index) => (
      <Pressable
        key={item.label}
        role="button"
        aria-label={item.webPath ? `${item.label}, opens the website` : item.label}
        onPress={() => openItem(item)}
        style={[styles.row, index > 0 && styles.next]}
      >
        <Ionicons name={item.icon} size={20} color={Colors.accent} />
        <AppText kind="rowTitle" style={styles.label}>
          {item.label}
        </AppText>
        {section && item.webPath ? <AppText kind="fact">Website</AppText> : null}
        <Ionicons
          name={section && item.webPath ? 'open-outline' : 'chevron-forward'}
          size={18}
          color={Colors.textMuted}
        />
      </Pressable>
    ))}
  </Card>
);

/**
 * `next` applies from the second row on, so a divider separates rows without adding one above the
 * first.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  band: {
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopLeftRadius: Radius.card - 1,
    borderTopRightRadius: Radius.card - 1,
    backgroundColor: cardTint(Colors.infoBlueAlpha10),
  },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
  label: { flex: 1 },
});
