import { ComingScreen } from '@/navigation/ComingScreen';

export const CustomerServiceJobsScreen = () => <ComingScreen title="My service requests" />;
