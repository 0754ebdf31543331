/*
 * Shows the guides in numbered pages, framed by links into the selling flow. `useNumberedPages`
 * holds the current page and its load state, and the pagination at the bottom asks for another
 * page through `changePage`. The first page also has the seller guides and features the newest
 * post, while later pages only list their posts. One ref to the scroll view serves both the jump
 * to the top on a page change and the scroll to the library section.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { ActivityIndicator, type ScrollViewInstance, View } from 'react-native';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { rethrowAs } from '@/core/requests/errorMessages';
import { infoStyles } from '@/navigation/layouts/infoStyles';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { EmptyState } from '@/ui/EmptyState';
import { Section } from '@/ui/Section';
import { Skeleton } from '@/ui/Skeleton';
import { Radius } from '@/ui/tokens';
import { GuideCard } from './guides/GuideCard';
import { GuidesPagination } from './guides/GuidesPagination';
import { getGuides } from './guides/guidesApi';
import { SellerGuides } from './guides/SellerGuides';

/**
 * Stands outside the component, so that the hook gets the same function on every render. It
 * rewords a failure into the text that the page shows.
 */
const loadPage = (page: number) =>
  getGuides(page).catch(rethrowAs('Could not load the guides. Please retry.'));

export function BlogScreen() {
  const navigation = useNavigation();
  const scroller = useRef<ScrollViewInstance>(null);
  // A ref and not state, because a new position needs no new render. Until the first layout it is
  // 0, so “Browse Guides” would scroll to the top.
  const libraryTop = useRef(0);
  const guides = useNumberedPages(loadPage, null, { on: 'mount' });
  const { load, items: posts, page, pages, isChangingPage } = guides;
  // Decides both what is shown and how the list is cut. If page 1 has 10 posts, the first is
  // featured and `slice(1)` lists the other 9. Page 2 features none and lists all of its posts.
  const isFirst = page === 1;
  // The first post of the current page, whichever page that is, or `undefined` if there are no
  // posts. So it also serves as the test for the empty state, which appears only when nothing is
  // loading and nothing has failed.
  const [newest] = posts;

  function changePage(newPage: number) {
    // Jumps without animation before the request starts. The pagination is at the bottom, while
    // the activity indicator for the page change is in the header and would otherwise be out of
    // sight.
    scroller.current?.scrollTo({ y: 0, animated: false });
    guides.goToPage(newPage);
  }

  const openSelling = () => navigation.navigate('SellLanding');

  // `ScrollPage` is told that nothing is loading and always gets the posts as data, even an empty
  // list, so it can render at once. An error still reaches it through the spread `load`. The
  // library section reads the real `load.loading` for its skeleton.
  return (
    <ScrollPage
      ref={scroller}
      eyebrow="Velostra Automotive Insights"
      title="Make smarter decisions about buying and selling cars."
      subtitle="UK market comparisons, selling guides, auction advice and practical automotive research written to help you understand your options before you act."
      // Show the rest of the page without waiting for the guides, which have their own skeleton.
      load={{ ...load, loading: false, data: posts }}
      retryLabel="Retry"
      header={
        <>
          <View style={infoStyles.actions}>
            <Button label="Sell My Car" onPress={openSelling} />
            <Button
              variant="outline"
              label="Browse Guides"
              onPress={() => scroller.current?.scrollTo({ y: libraryTop.current, animated: true })}
            />
          </View>
          {isChangingPage ? <ActivityIndicator aria-label="Loading guides" color={Colors.accent} /> : null}
        </>
      }
    >
      {() => (
        <>
          {isFirst ? <SellerGuides /> : null}
          {isFirst && newest ? (
            <Section eyebrow="Featured guide" title="Start with our latest research">
              <GuideCard post={newest} isFeatured />
            </Section>
          ) : null}
          <View
            onLayout={({ nativeEvent }) => {
              // `layout.y` is measured from the direct parent of this view, so wrapping the view
              // in another one would change the scroll target. It is reported again when the
              // sections above change height, for example when the seller guides disappear on page
              // 2.
              libraryTop.current = nativeEvent.layout.y;
            }}
          >
            <Section
              eyebrow="Research library"
              title={isFirst ? 'More automotive guides' : `Automotive guides — page ${page}`}
            >
              {load.loading ? (
                <View aria-label="Loading guides">
                  <Skeleton w="100%" h={320} r={Radius.card} />
                </View>
              ) : null}
              {(isFirst ? posts.slice(1) : posts).map((post) => (
                <GuideCard key={post.id} post={post} />
              ))}
              {newest || load.loading || load.error ? null : (
                <EmptyState
                  icon="newspaper-outline"
                  title="No posts yet"
                  subtitle="Check back soon for new articles."
                />
              )}
            </Section>
          </View>
          <Card padded>
            <Section
              eyebrow="Ready when you are"
              title="Research the market, then sell your car your way."
              text="Auction listing £0 or retail advertising from £1."
            >
              <Button label="Start Selling" onPress={openSelling} />
            </Section>
          </Card>
          <GuidesPagination page={page} pages={pages} busy={load.busy} onChange={changePage} />
        </>
      )}
    </ScrollPage>
  );
}
