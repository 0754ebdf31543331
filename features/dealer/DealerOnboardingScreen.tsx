import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerOnboardingScreen = () => <ComingScreen title="Set up your dealership" />;
