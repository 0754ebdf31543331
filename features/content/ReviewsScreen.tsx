import { ComingScreen } from '@/navigation/ComingScreen';

export const ReviewsScreen = () => <ComingScreen title="Reviews" />;
