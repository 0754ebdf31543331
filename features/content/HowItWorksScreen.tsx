import { ComingScreen } from '@/navigation/ComingScreen';

export const HowItWorksScreen = () => <ComingScreen title="How it works" />;
