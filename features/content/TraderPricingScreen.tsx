import { ComingScreen } from '@/navigation/ComingScreen';

export const TraderPricingScreen = () => <ComingScreen title="Trader pricing" />;
