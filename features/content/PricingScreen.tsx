import { ComingScreen } from '@/navigation/ComingScreen';

export const PricingScreen = () => <ComingScreen title="Pricing" />;
