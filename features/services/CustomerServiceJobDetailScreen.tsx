import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const CustomerServiceJobDetailScreen = () => <ComingScreen title="Service request" />;
