import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const PartnerDashboardScreen = () => <ComingScreen title="Service setup" />;
