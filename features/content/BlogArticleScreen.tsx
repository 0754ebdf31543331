/*
 * Loads one guide by the slug in the route and shows its cover picture and rich text. The load
 * result goes to `ScrollPage` together with a skeleton and a retry label, and the render function
 * below receives the loaded guide. Until there is data, the page has a general title and no
 * eyebrow.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { Photo } from '@/ui/Photo';
import { Skeleton } from '@/ui/Skeleton';
import { Radius } from '@/ui/tokens';
import { getGuide } from './guides/guidesApi';
import { NativeRichContent } from './richContent/NativeRichContent';

/**
 * Made once for the module, since the message is the same for every article.
 */
const notLoaded = rethrowAs(
  'This article could not be loaded. It may have been removed, or your connection may be unavailable.',
);

/**
 * The body falls back from `content` to `excerpt`. Because `||` also skips an empty string, a
 * guide with empty content still shows its excerpt.
 */
export function BlogArticleScreen() {
  const slug = useRoute<RouteProp<MainStackParamList, 'BlogArticle'>>().params?.slug;
  // The slug is the key, which ties the loaded data to the guide in the route. The error is
  // reworded inside the loader, so `load` already carries the message for the reader.
  const load = useLoad(() => getGuide(slug).catch(notLoaded), { key: slug, on: 'mount' });
  return (
    <ScrollPage
      eyebrow={load.data && 'Velostra guide'}
      title={load.data?.title ?? 'Velostra guide'}
      load={load}
      retryLabel="Retry"
      skeleton={
        <View aria-label="Loading article" style={styles.skeleton}>
          <Skeleton w="100%" h={220} r={Radius.card} />
          <Skeleton w="100%" h={120} />
        </View>
      }
    >
      {({ coverImage, content, excerpt }) => (
        <>
          {coverImage ? (
            <Photo uri={coverImage} fit="contain" icon="newspaper-outline" style={styles.cover} />
          ) : null}
          <NativeRichContent markdown html={content || excerpt || ''} />
        </>
      )}
    </ScrollPage>
  );
}

/**
 * The cover is as high as the first skeleton block, 220. Change both together, so that the
 * placeholder keeps resembling the article.
 */
const styles = StyleSheet.create({
  skeleton: { gap: 20 },
  // A wide picture may not fill the height. The negative margin reduces the space above and below it.
  cover: { width: '100%', maxWidth: 420, height: 220, marginVertical: -12, backgroundColor: 'transparent' },
});
