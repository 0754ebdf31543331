import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

interface PurchaseHeaderProps {
  eyebrow?: string;
  title?: string;
  /** The purchase is done, and the page leads on by itself. */
  isFinal?: boolean;
}

/** Says in which step of a purchase the person is. */
export function PurchaseHeader({ eyebrow, title, isFinal }: PurchaseHeaderProps) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top + 8 }]}>
      {isFinal ? null : (
        <IconButton
          accessibilityLabel="Go back"
          icon={<Ionicons name="chevron-back" size={24} color={Colors.textPrimary} />}
          onPress={() => navigation.goBack()}
        />
      )}
      <View style={styles.texts}>
        {eyebrow ? <Words kind="caption">{eyebrow}</Words> : null}
        {title ? (
          <Words kind="cardTitle" aria-level={1} maxFontSizeMultiplier={1.4} style={styles.title}>
            {title}
          </Words>
        ) : null}
      </View>
      {isFinal ? null : <View style={styles.balance} />}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderSubtle,
    backgroundColor: Colors.bgElevated,
  },
  texts: { flex: 1, alignItems: 'center', gap: 2 },
  title: { textAlign: 'center' },
  balance: { width: 44 },
});
