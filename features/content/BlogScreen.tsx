import { ComingScreen } from '@/navigation/ComingScreen';

export const BlogScreen = () => <ComingScreen title="Guides and news" />;
