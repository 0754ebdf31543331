import { ComingScreen } from '@/navigation/ComingScreen';

export const BlogArticleScreen = () => <ComingScreen title="Article" />;
