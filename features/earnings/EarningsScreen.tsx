import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const EarningsScreen = () => <ComingScreen title="Earnings" />;
