import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';
import { pageStyles } from '@/ui/pageStyles';
import { WebsiteTopBar } from './WebsiteTopBar';

interface NativePageProps {
  title: string;
  children: ReactNode;
}

/** A simple page: the top bar, then one column under its title. */
export function NativePage({ title, children }: NativePageProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <WebsiteTopBar />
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
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  header: { flexDirection: 'row' },
});
