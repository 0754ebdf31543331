import { ComingScreen } from '@/navigation/ComingScreen';

export const CustomerServiceJobDetailScreen = () => <ComingScreen title="Service request" />;
