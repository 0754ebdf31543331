import { ComingScreen } from '@/navigation/ComingScreen';

export const PartnerDashboardScreen = () => <ComingScreen title="Service setup" />;
