import { ComingScreen } from '@/navigation/ComingScreen';

export const PrivacyPolicyScreen = () => <ComingScreen title="Privacy policy" />;
