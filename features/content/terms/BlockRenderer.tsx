/*
 * Draws one block of the terms as native text and views. The block's `type` selects the branch,
 * and narrows the block to the fields which that branch reads. The branches share one style sheet,
 * and callouts also take their colours and icon from a table with an entry for each tone. Nothing
 * is kept between renders, so the output depends on the block alone.
 */
import { StyleSheet, View } from 'react-native';
import { BulletItem } from '@/features/content/pages/parts/BulletItem';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontFamily, Radius, Type } from '@/ui/tokens';
import type { CalloutTone, TermsBlock } from './termsSections';

/**
 * `callouts` and `styles` are declared further down as constants. That works because they are read
 * when the component renders, by which time the module has finished loading.
 */
export function BlockRenderer({ block }: { block: TermsBlock }) {
  switch (block.type) {
    case 'p':
      return <AppText style={styles.body}>{block.text}</AppText>;
    // Each item's text is also its React key, so an item must not occur twice in the same list.
    case 'ul':
      return (
        <View style={styles.list}>
          {block.items.map((item) => (
            <BulletItem key={item} textStyle={styles.body}>
              <AppText style={styles.body}>{item}</AppText>
            </BulletItem>
          ))}
        </View>
      );
    // The term is the key, so a term may be defined once in a block. Its definition may be as long
    // as needed.
    case 'dl':
      return (
        <View style={styles.terms}>
          {block.items.map(({ term, def }) => (
            <View key={term} style={styles.term}>
              <AppText style={styles.smallTitle}>{term}</AppText>
              <AppText style={[styles.small, styles.definition]}>{def}</AppText>
            </View>
          ))}
        </View>
      );
    // Numbers come from the position, so items are written without them: index 0 shows 1, and the
    // last of 13 items shows 13. The text is the key here too, and must be unique in the list.
    case 'steps':
      return (
        <View style={styles.list}>
          {block.items.map((item, index) => (
            <View key={item} style={styles.item}>
              <View style={styles.step}>
                <AppText style={styles.stepNumber}>{index + 1}</AppText>
              </View>
              <AppText style={[styles.body, styles.itemText]}>{item}</AppText>
            </View>
          ))}
        </View>
      );
    // Lines are shown as they are written; no amount is calculated or checked here. Two equal
    // lines in one block would clash as keys.
    case 'money':
      return (
        <View style={styles.money}>
          <AppText style={styles.smallTitle}>{block.title}</AppText>
          {block.lines.map((line) => (
            <AppText key={line} style={[styles.small, styles.moneyLine]}>
              {line}
            </AppText>
          ))}
        </View>
      );
    // `icon` and `textColor` are taken out for the icon. What remains in `box`, the background and
    // border colours, is a valid view style and is laid over the common callout style.
    case 'callout': {
      const { icon, textColor, ...box } = callouts[block.tone];
      return (
        <View style={[styles.callout, box]}>
          <Ionicons name={icon} size={16} color={textColor} />
          <AppText style={[styles.small, styles.itemText]}>{block.text}</AppText>
        </View>
      );
    }
    // The cases above cover the present block types. A type added later would compile and show
    // nothing until it gets a case of its own.
    default:
      return null;
  }
}

/**
 * `Record` requires an entry for each tone, so a new tone is a compile error until it has its
 * colours and icon here. A colour property added to an entry also reaches the box's style, unless
 * the callout branch takes it out first.
 */
const callouts: Record<
  CalloutTone,
  { backgroundColor: string; borderColor: string; icon: IconName; textColor: string }
> = {
  danger: {
    backgroundColor: Colors.errorAlpha10,
    borderColor: Colors.errorAlpha30,
    icon: 'shield-checkmark',
    textColor: Colors.error,
  },
  warn: {
    backgroundColor: Colors.warningAlpha10,
    borderColor: Colors.warningAlpha30,
    icon: 'warning-outline',
    textColor: Colors.warning,
  },
  info: {
    backgroundColor: Colors.infoBlueAlpha10,
    borderColor: Colors.infoBlueAlpha30,
    icon: 'information-circle',
    textColor: Colors.infoBlue,
  },
};

/**
 * `itemText` takes the width left beside a number or an icon, so that long text wraps instead of
 * running out of the row. `step` has minimum sizes and not fixed ones, which lets the badge grow
 * with a wider number or a larger font.
 */
const styles = StyleSheet.create({
  body: { fontSize: Type.label, lineHeight: 21 },
  small: { fontSize: Type.caption, lineHeight: 18 },
  smallTitle: {
    color: Colors.textPrimary,
    fontFamily: FontFamily.bold,
    fontSize: Type.caption,
    lineHeight: 18,
  },
  list: { gap: 8 },
  item: { flexDirection: 'row', gap: 8 },
  itemText: { flex: 1 },
  terms: { gap: 12 },
  term: { gap: 2 },
  definition: { color: Colors.textMuted },
  step: {
    minWidth: 22,
    minHeight: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.accentAlpha12,
  },
  stepNumber: {
    color: Colors.errorLight,
    fontFamily: FontFamily.bodyBold,
    fontSize: Type.micro,
    lineHeight: 16,
  },
  money: {
    gap: 4,
    padding: 12,
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.inputBg,
  },
  moneyLine: { fontFamily: FontFamily.mono },
  callout: { flexDirection: 'row', gap: 8, padding: 12, borderRadius: Radius.inline, borderWidth: 1 },
});
