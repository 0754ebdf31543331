/*
 * Shows one blog post as a card with its cover, first tag, title, excerpt and facts, above a
 * button that opens the article. The facts come from `formatGuideFacts`, and `isFeatured` changes
 * the wording and the title size but not the layout. The card keeps no state.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { formatGuideFacts } from './guideRules';
import type { BlogPost } from './guidesApi';

interface GuideCardProps {
  post: BlogPost;
  /** Whether this is the newest guide, which has a larger title. */
  isFeatured?: boolean;
}

/**
 * A post without a cover or tags leaves no gap, because those elements are not rendered. The
 * reading time is counted from `content`: 441 words give "3 min", or "3 min read" on the featured
 * card. A post that comes without `content` shows 1 min.
 */
export function GuideCard({ post, isFeatured = false }: GuideCardProps) {
  const navigation = useNavigation();
  // The slug is the one value handed to `BlogArticle`; the loaded post is not passed along.
  const { slug, title, excerpt, coverImage, tags } = post;
  return (
    <Card style={styles.card}>
      {coverImage ? (
        <Photo uri={coverImage} label={title} fit="cover" icon="newspaper-outline" style={styles.cover} />
      ) : null}
      <View style={styles.content}>
        <View style={styles.texts}>
          {tags?.[0] ? (
            <AppText kind="caption" style={styles.tag}>
              {tags[0]}
            </AppText>
          ) : null}
          <AppText kind={isFeatured ? 'section' : 'cardTitle'} aria-level={3}>
            {title}
          </AppText>
          <AppText>{excerpt}</AppText>
          <AppText kind="fact">{formatGuideFacts(post, isFeatured)}</AppText>
        </View>
        <Button
          size="sm"
          variant="outline"
          label={isFeatured ? 'Read the full guide' : 'Read guide'}
          accessibilityLabel={`Read ${title}`}
          onPress={() => navigation.navigate('BlogArticle', { slug })}
        />
      </View>
    </Card>
  );
}

/**
 * The cover spans the card without padding, so `overflow` clips it at the card's edge. Its height
 * follows from the width: 320 wide gives 180 high.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  cover: { width: '100%', aspectRatio: 16 / 9 },
  content: { gap: 16, padding: 16 },
  texts: { gap: 6 },
  tag: { color: Colors.errorLight },
});
