import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellLandingScreen = () => <ComingScreen title="Sell your car" />;
