import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const CustomerServiceJobsScreen = () => <ComingScreen title="My service requests" />;
