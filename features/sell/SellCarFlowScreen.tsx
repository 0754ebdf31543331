import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellCarFlowScreen = () => <ComingScreen title="Sell your car" />;
