import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerEarningsScreen = () => <ComingScreen title="Earnings" />;
