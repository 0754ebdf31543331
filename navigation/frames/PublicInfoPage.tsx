/*
 * Frames an article with the website's top bar, which stays in place, and a breadcrumb that
 * scrolls away with the content.
 */
import type { NavigationProp } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';
import { infoStyles } from './infoStyles';
import { WebsiteTopBar } from './WebsiteTopBar';

interface PublicInfoPageProps {
  breadcrumb: string;
  /**
   * Only `navigate` is required, so a screen can pass its own navigation object whatever its
   * navigator type.
   */
  navigation: Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>;
  children: ReactNode;
}

/** A page that reads like an article, under a way back to the home page. */
export function PublicInfoPage({ breadcrumb, navigation, children }: PublicInfoPageProps) {
  // The bottom inset is added to a fixed 96, so an inset of 34 leaves 130 below the article.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <WebsiteTopBar />
      <ScrollView contentContainerStyle={[infoStyles.content, { paddingBottom: bottom + 96 }]}>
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
      </ScrollView>
    </View>
  );
}

/**
 * A long breadcrumb wraps onto further lines, and the minimum height gives the small 'Home' link a
 * touch area that is easy to hit.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  breadcrumb: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  home: { minHeight: 44, justifyContent: 'center' },
});
