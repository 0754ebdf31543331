import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const BlogScreen = () => <ComingScreen title="Guides and news" />;
