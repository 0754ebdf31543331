import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerOnboardingScreen = () => <ComingScreen title="Set up your dealership" />;
