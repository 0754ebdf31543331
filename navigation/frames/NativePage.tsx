/*
 * Lays out a scrolling page with a heading above its content, keeping taps and focused fields
 * usable while the keyboard is open.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { pageStyles } from '@/ui/pageStyles';
import { Page } from './Page';

interface NativePageProps {
  title: string;
  children: ReactNode;
}

/** A simple page: the top bar, then one column under its title. */
export function NativePage({ title, children }: NativePageProps) {
  // Added to the padding so that the end of the content clears the system area at the bottom: an
  // inset of 34 gives 74.
  const { bottom } = useSafeAreaInsets();
  return (
    <Page>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={[pageStyles.content, { paddingBottom: bottom + 40 }]}
      >
        <View style={styles.header}>
          <Text role="heading" style={pageStyles.title}>
            {title}
          </Text>
        </View>
        {children}
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row' },
});
