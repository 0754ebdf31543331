/*
 * Lays out a public content page: a breadcrumb that starts with a link home, then the page's own
 * content, both in one scroll view inside the shared page frame.
 */
import type { NavigationProp } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { FormScrollView } from '@/ui/FormScrollView';
import { Pressable } from '@/ui/Pressable';
import { infoStyles } from './infoStyles';
import { Page } from './Page';

interface PublicInfoPageProps {
  /**
   * Plain text after the Home link, so it can't be pressed.
   */
  breadcrumb: string;
  /**
   * Comes from the caller, not from `useNavigation`. Only `navigate` is required, so any object
   * with that method will do.
   */
  navigation: Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>;
  children: ReactNode;
}

export function PublicInfoPage({ breadcrumb, navigation, children }: PublicInfoPageProps) {
  // Called without an argument, as this layout has no pinned footer. The result is merged over
  // `infoStyles.content`, which sets no bottom padding itself.
  const paddingBottom = usePageBottomPadding();
  return (
    <Page>
      <FormScrollView contentContainerStyle={[infoStyles.content, { paddingBottom }]}>
        <View style={styles.breadcrumb}>
          <Pressable
            role="link"
            onPress={() => navigation.navigate('Tabs', { screen: 'Home' })}
            style={styles.home}
          >
            <Text style={infoStyles.muted}>Home</Text>
          </Pressable>
          <Text style={infoStyles.muted}> / </Text>
          <Text style={infoStyles.muted}>{breadcrumb}</Text>
        </View>
        {children}
      </FormScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  breadcrumb: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  home: { minHeight: 44, justifyContent: 'center' },
});
