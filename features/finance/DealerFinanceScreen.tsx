import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerFinanceScreen = () => <ComingScreen title="Finance" />;
