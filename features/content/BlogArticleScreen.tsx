import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const BlogArticleScreen = () => <ComingScreen title="Article" />;
