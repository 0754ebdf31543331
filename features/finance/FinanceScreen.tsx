import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const FinanceScreen = () => <ComingScreen title="Finance" />;
