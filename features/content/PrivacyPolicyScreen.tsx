import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const PrivacyPolicyScreen = () => <ComingScreen title="Privacy policy" />;
