import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { useLargeText } from '@/ui/useLargeText';
import type { LedgerPerson } from './ledgerRules';

interface PersonRowProps {
  icon?: IconName;
  person: LedgerPerson | null | undefined;
  title: string;
  note?: string;
  /** For example, an amount. Shown at the right, or below the name if the text is large. */
  figure?: ReactNode;
  /** For screen readers. `disabledLabel` replaces it if `person` has no id. */
  label: string;
  disabledLabel?: string;
}

/** A press opens the user's account. The row is disabled if `person` has no id. */
export function PersonRow({
  icon,
  person,
  title,
  note,
  figure,
  label,
  disabledLabel = label,
}: PersonRowProps) {
  const isStacked = useLargeText();
  const navigation = useNavigation();
  const userId = person?.id;
  return (
    <Pressable
      role="button"
      aria-label={userId ? label : disabledLabel}
      disabled={!userId}
      onPress={() => userId && navigation.navigate('AdminAccountDetail', { userId })}
      style={styles.row}
    >
      {icon ? <Ionicons name={icon} size={18} color={Colors.textMuted} /> : null}
      <View style={styles.texts}>
        <AppText kind="rowTitle">{title}</AppText>
        {note ? (
          <AppText kind="fact" numberOfLines={1}>
            {note}
          </AppText>
        ) : null}
        {isStacked ? figure : null}
      </View>
      {isStacked ? null : figure}
      {userId ? <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} /> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, gap: 2 },
});
