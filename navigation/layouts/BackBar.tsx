/*
 * Draws a top bar with an optional back button, followed by whatever content the caller passes in
 * the same row.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';

interface BackBarProps {
  /**
   * Shown by default. There is no check for a previous screen, so the caller turns it off where
   * there is none.
   */
  showBack?: boolean;
  /** Defaults to `navigation.goBack`. */
  onBack?: () => void;
  children: ReactNode;
}

/** A header without the links in `WebsiteTopBar`. */
export function BackBar({ showBack = true, onBack, children }: BackBarProps) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: top + 8 }]}>
      {showBack ? (
        <IconButton
          accessibilityLabel="Go back"
          icon={<Ionicons name="chevron-back" size={24} color={Colors.textPrimary} />}
          onPress={onBack ?? (() => navigation.goBack())}
        />
      ) : null}
      {children}
    </View>
  );
}

/**
 * `minHeight` includes padding and border. Without a top inset, 8 above, 8 below and the border of
 * 1 leave 44 for the content.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 61,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderSubtle,
    backgroundColor: Colors.bgElevated,
  },
});
