import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { WebsiteTopBar } from './WebsiteTopBar';

/** The page of a route whose screen isn't built yet. */
export function ComingScreen({ title }: { title: string }) {
  const navigation = useNavigation();
  const isTab = navigation.getState()?.type === 'tab';
  return (
    <View style={styles.page}>
      <WebsiteTopBar />
      <EmptyState
        icon="construct-outline"
        title={title}
        subtitle="We’re putting the finishing touches to this page. It will be here soon."
        ctaLabel="Back to the marketplace"
        onCtaPress={isTab ? undefined : () => navigation.navigate('Tabs')}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.bgPrimary } });
