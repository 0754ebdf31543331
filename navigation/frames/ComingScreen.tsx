/*
 * Shows a placeholder with the route's title and, outside the tab bar's own screens, a way back to
 * the tabs.
 */
import { useNavigation } from '@react-navigation/native';
import { EmptyState } from '@/ui/EmptyState';
import { Page } from './Page';

/** The page of a route whose screen isn't built yet. */
export function ComingScreen({ title }: { title: string }) {
  const navigation = useNavigation();
  // A tab screen gets no action, since `Tabs` is already the navigator around it.
  const isTab = navigation.getState()?.type === 'tab';
  return (
    <Page>
      <EmptyState
        icon="construct-outline"
        title={title}
        subtitle="We’re putting the finishing touches to this page. It will be here soon."
        ctaLabel="Back to the marketplace"
        onCtaPress={isTab ? undefined : () => navigation.navigate('Tabs')}
      />
    </Page>
  );
}
