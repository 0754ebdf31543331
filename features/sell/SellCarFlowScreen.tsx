import { ComingScreen } from '@/navigation/ComingScreen';

export const SellCarFlowScreen = () => <ComingScreen title="Sell your car" />;
