import { ComingScreen } from '@/navigation/ComingScreen';

export const PurchaseFlowScreen = () => <ComingScreen title="Complete your purchase" />;
