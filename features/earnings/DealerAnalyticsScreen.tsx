import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerAnalyticsScreen = () => <ComingScreen title="Analytics" />;
