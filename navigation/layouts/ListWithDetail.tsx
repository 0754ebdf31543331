import { useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getBottomTabBarHeight } from '@/navigation/tabs/tabBarMetrics';
import { useBackPress } from '@/navigation/useBackPress';
import { Colors } from '@/ui/colors';
import { useKeyboardHeight } from '@/ui/useKeyboardHeight';

interface DetailProps {
  /** The open record, if any. Needs its own `BackBar`. */
  detail: ReactNode;
  /** Called when the user goes back. Should close `detail`. */
  onBack: () => void;
}

interface ListWithDetailProps extends DetailProps {
  children: ReactNode;
}

/** Shows a record on top of its list. The list stays mounted, so it keeps its scroll position. */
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
  // A swipe back would close the whole screen. Close only the record.
  usePreventRemove(true, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || action.type === 'POP') onBack();
    else navigation.dispatch(action);
  });
  const isTab = navigation.getState()?.type === 'tab';
  // The on-screen keyboard covers the tab bar.
  const isAboveBar = useKeyboardHeight() === 0 && isTab;
  return (
    <View style={[styles.detail, isAboveBar && { paddingBottom: getBottomTabBarHeight(fontScale) }]}>
      {detail}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // In browsers, keeps the keyboard focus out of the covered list.
  covered: { ...({ visibility: 'hidden' } as object) },
  detail: { ...StyleSheet.absoluteFill, backgroundColor: Colors.bgPrimary },
});
