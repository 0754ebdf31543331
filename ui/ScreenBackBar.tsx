/*
 * Shows a Back button and an optional title at the top of a screen that was pushed onto another.
 * The navigation state decides whether there is a bar at all, and the safe area inset keeps it
 * clear of the status bar.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from './AppText';
import { Colors } from './colors';
import { Ionicons } from './icons';
import { Pressable } from './Pressable';
import { pageColumn } from './pageColumn';
import { Radius } from './tokens';

type ScreenBackBarProps = {
  title?: string;
  /** Leaves space for the status bar even if there is no Back button. */
  forceSafeArea?: boolean;
};

export function ScreenBackBar({ title, forceSafeArea = false }: ScreenBackBarProps) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();

  // `canGoBack` also counts the parent navigators, so the root of a tab would pass that check when
  // a screen lies below the tabs. The check for the 'tab' type rules that case out.
  if (navigation.getState()?.type === 'tab' || !navigation.canGoBack()) {
    return forceSafeArea ? <View style={{ height: top }} /> : null;
  }
  // The inset is part of the bar's own padding: an inset of 47 gives 55 above the button.
  return (
    <View style={[pageColumn, styles.bar, { paddingTop: top + 8 }]}>
      <Pressable
        role="button"
        aria-label="Go back"
        onPress={() => navigation.goBack()}
        hitSlop={4}
        style={styles.back}
      >
        <Ionicons name="chevron-back" size={20} color={Colors.textPrimary} />
      </Pressable>
      {title ? (
        <AppText kind="section" aria-level={1} style={styles.title}>
          {title}
        </AppText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 8 },
  back: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.borderSubtle,
    backgroundColor: Colors.bgCard,
  },
  title: { flex: 1 },
});
