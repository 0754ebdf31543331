import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const PurchaseFlowScreen = () => <ComingScreen title="Complete your purchase" />;
