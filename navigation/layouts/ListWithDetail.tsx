import { useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getBottomTabBarHeight } from '@/navigation/tabs/tabBarMetrics';
import { useBackPress } from '@/navigation/useBackPress';
import { Colors } from '@/ui/colors';
import { useKeyboardHeight } from '@/ui/useKeyboardHeight';

interface DetailProps {
  /** The record that is open, if any: a `BackBar`, what scrolls, and perhaps a `FooterBar`. */
  detail: ReactNode;
  /** Closes it: by its own button or by the system's. */
  onBack: () => void;
}

interface ListWithDetailProps extends DetailProps {
  /** The page with the list. */
  children: ReactNode;
}

/** A list, or one of its records in its place. Whoever comes back finds the list as they left it. */
export function ListWithDetail({ detail, onBack, children }: ListWithDetailProps) {
  const isCovered = Boolean(detail);
  return (
    <View style={styles.page}>
      <View aria-hidden={isCovered} style={[styles.page, isCovered && styles.covered]}>
        {children}
      </View>
      {detail ? <Detail detail={detail} onBack={onBack} /> : null}
    </View>
  );
}

function Detail({ detail, onBack }: DetailProps) {
  useBackPress(onBack);
  const { fontScale } = useWindowDimensions();
  const navigation = useNavigation();
  // A swipe back would leave the list, too.
  usePreventRemove(true, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || action.type === 'POP') onBack();
    else navigation.dispatch(action);
  });
  const isTab = navigation.getState()?.type === 'tab';
  // The keyboard covers the tab bar.
  const isAboveBar = useKeyboardHeight() === 0 && isTab;
  return (
    <View style={[styles.detail, isAboveBar && { paddingBottom: getBottomTabBarHeight(fontScale) }]}>
      {detail}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // In a browser, the keyboard can't get there.
  covered: { ...({ visibility: 'hidden' } as object) },
  detail: { ...StyleSheet.absoluteFill, backgroundColor: Colors.bgPrimary },
});
