import { ComingScreen } from '@/navigation/ComingScreen';

export const SellLandingScreen = () => <ComingScreen title="Sell your car" />;
