import { StyleSheet, View } from 'react-native';
import { BulletItem } from '@/features/content/pages/parts/BulletItem';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { FontFamily, Radius, Type } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import type { CalloutTone, TermsBlock } from './termsSections';

/** One part of a section of the terms. */
export function BlockRenderer({ block }: { block: TermsBlock }) {
  switch (block.type) {
    case 'p':
      return <Words style={styles.body}>{block.text}</Words>;
    case 'ul':
      return (
        <View style={styles.list}>
          {block.items.map((item) => (
            <BulletItem key={item} textStyle={styles.body}>
              <Words style={styles.body}>{item}</Words>
            </BulletItem>
          ))}
        </View>
      );
    case 'dl':
      return (
        <View style={styles.terms}>
          {block.items.map(({ term, def }) => (
            <View key={term} style={styles.term}>
              <Words style={styles.smallTitle}>{term}</Words>
              <Words style={[styles.small, styles.definition]}>{def}</Words>
            </View>
          ))}
        </View>
      );
    case 'steps':
      return (
        <View style={styles.list}>
          {block.items.map((item, place) => (
            <View key={item} style={styles.item}>
              <View style={styles.step}>
                <Words style={styles.stepNumber}>{place + 1}</Words>
              </View>
              <Words style={[styles.body, styles.itemText]}>{item}</Words>
            </View>
          ))}
        </View>
      );
    case 'money':
      return (
        <View style={styles.money}>
          <Words style={styles.smallTitle}>{block.title}</Words>
          {block.lines.map((line) => (
            <Words key={line} style={[styles.small, styles.moneyLine]}>
              {line}
            </Words>
          ))}
        </View>
      );
    case 'callout': {
      const { icon, ink, ...box } = callouts[block.tone];
      return (
        <View style={[styles.callout, box]}>
          <Ionicons name={icon} size={16} color={ink} />
          <Words style={[styles.small, styles.itemText]}>{block.text}</Words>
        </View>
      );
    }
    default:
      return null;
  }
}

const callouts: Record<
  CalloutTone,
  { backgroundColor: string; borderColor: string; icon: IconName; ink: string }
> = {
  danger: {
    backgroundColor: Colors.errorAlpha10,
    borderColor: Colors.errorAlpha30,
    icon: 'shield-checkmark',
    ink: Colors.error,
  },
  warn: {
    backgroundColor: Colors.warningAlpha10,
    borderColor: Colors.warningAlpha30,
    icon: 'warning-outline',
    ink: Colors.warning,
  },
  info: {
    backgroundColor: Colors.infoBlueAlpha10,
    borderColor: Colors.infoBlueAlpha30,
    icon: 'information-circle',
    ink: Colors.infoBlue,
  },
};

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
