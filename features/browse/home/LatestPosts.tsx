import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/loading/useLoad';
import { pathSegment } from '@/core/requests/apiClient';
import { requestPage } from '@/core/requests/request';
import { AppText } from '@/ui/AppText';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { navigateToPath } from './navigateToPath';

interface PostSummary {
  id: string;
  slug: string;
  title: string;
  excerpt: string;
  coverImage?: string | null;
}

const getLatestPosts = async () => (await requestPage<PostSummary>('/blog', 1, 3)).items.slice(0, 3);

/** Shows no error, because the page works without the posts. */
export function LatestPosts() {
  const { data = [] } = useLoad(getLatestPosts, { on: 'mount' });
  return (
    <View style={styles.posts}>
      {data.map(({ id, slug, title, excerpt, coverImage }) => (
        <Pressable
          key={id}
          role="button"
          aria-label={title}
          onPress={() => navigateToPath(`/blog/${pathSegment(slug)}`)}
          style={styles.post}
        >
          {coverImage ? <Photo uri={coverImage} icon="newspaper-outline" style={styles.cover} /> : null}
          <AppText kind="cardTitle">{title}</AppText>
          <AppText kind="note" numberOfLines={3}>
            {excerpt}
          </AppText>
          <AppText kind="link">Read More →</AppText>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  posts: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  post: { flexGrow: 1, flexBasis: '30%', minWidth: 260, gap: 6 },
  cover: { width: '100%', aspectRatio: 1.7, marginBottom: 6, borderRadius: Radius.card },
});
