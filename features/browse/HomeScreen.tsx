/*
 * Lays out the home page, with a hero on top and the sections below it in one scroll view that
 * also handles refreshing. Scrolling drives two flags: whether the hero is still in view, and
 * whether the user has scrolled at all, which the sections are told. The hero renders at once,
 * while the sections wait until the import of the first images has succeeded or failed.
 */
import { useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
  StyleSheet,
  View,
} from 'react-native';
import { useDeferredImport } from '@/core/loading/useDeferredImport';
import { Page } from '@/navigation/layouts/Page';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { Colors } from '@/ui/colors';
import { FormScrollView } from '@/ui/FormScrollView';
import { WebRefreshButton } from '@/ui/WebRefreshButton';
import { HomeSections } from './home/HomeSections';
import { homeColors } from './home/homeColors';
import { useHomeRails } from './home/rails/useHomeRails';
import { WebsiteHomeHero } from './home/WebsiteHomeHero';

/** Resolves to `null` after an error, so that `HomeSections` still renders. */
const loadFirstImages = () => import('@/assets/images/firstHeroImages').catch(() => null);

export function HomeScreen() {
  const rails = useHomeRails();
  // Undefined means that the import is still running, and null that it failed. The check before
  // `HomeSections` has to tell them apart, or a failed import would leave the page without its
  // sections.
  const firstImages = useDeferredImport(loadFirstImages);
  const paddingBottom = usePageBottomPadding();
  // A ref, because a new height needs no render: the next scroll event reads it. The 900 counts
  // only until the first layout.
  const heroHeight = useRef(900);
  const [isHeroVisible, setHeroVisible] = useState(true);
  const [hasScrolled, setHasScrolled] = useState(false);

  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // With a height of 900, the hero counts as visible at an offset of 899 and as hidden from 900
    // on. React skips the render if neither flag changes, so frequent scroll events cost little.
    setHeroVisible(nativeEvent.contentOffset.y < heroHeight.current);
    setHasScrolled(true);
  }

  return (
    <Page>
      <FormScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={handleScroll}
        refreshControl={
          <RefreshControl refreshing={rails.refreshing} onRefresh={rails.refresh} tintColor={Colors.accent} />
        }
        style={styles.page}
        contentContainerStyle={[styles.content, { paddingBottom }]}
      >
        <View
          onLayout={({ nativeEvent }) => {
            heroHeight.current = nativeEvent.layout.height;
          }}
        >
          <WebsiteHomeHero visible={isHeroVisible} firstImages={firstImages?.firstHeroImages} />
          <View style={styles.refresh}>
            <WebRefreshButton busy={rails.refreshing} onPress={rails.refresh} />
          </View>
        </View>
        {firstImages === undefined ? null : <HomeSections rails={rails} hasScrolled={hasScrolled} />}
      </FormScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: homeColors.ground },
  // Home fills the window. By default, `FormScrollView` has a maximum width.
  content: { maxWidth: '100%' },
  refresh: { position: 'absolute', top: 20, right: 20 },
});
