import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Badge, type Tone } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

interface LotRowProps {
  photo: string | undefined;
  title: string;
  badge: { label: string; tone: Tone };
  children: ReactNode;
  /** For example, "View Auction". */
  action: string;
  accessibilityLabel: string;
  onPress?: () => void;
}

export const LotRow = ({
  photo,
  title,
  badge,
  children,
  action,
  accessibilityLabel,
  onPress,
}: LotRowProps) => (
  <Card>
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      disabled={!onPress}
      onPress={onPress}
      style={styles.lot}
    >
      <View style={styles.row}>
        <Photo uri={photo} style={styles.photo} />
        <View style={styles.texts}>
          <AppText kind="rowTitle" numberOfLines={2}>
            {title}
          </AppText>
          <Badge tone={badge.tone}>{badge.label}</Badge>
          {children}
        </View>
      </View>
      <View style={styles.action}>
        <AppText kind="fact" style={styles.actionText}>
          {action}
        </AppText>
        <Ionicons name="chevron-forward" size={16} color={Colors.errorLight} />
      </View>
    </Pressable>
  </Card>
);

const styles = StyleSheet.create({
  lot: { padding: 12, gap: 12 },
  row: { flexDirection: 'row', gap: 12 },
  photo: { width: 96, height: 72, borderRadius: Radius.chip },
  texts: { flex: 1, gap: 4 },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
  },
  actionText: { flexShrink: 1, color: Colors.errorLight },
});
