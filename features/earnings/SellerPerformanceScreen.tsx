import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellerPerformanceScreen = () => <ComingScreen title="Performance" />;
