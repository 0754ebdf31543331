import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const LegacyPartnerDashboardScreen = () => <ComingScreen title="Partner dashboard" />;
