import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminDashboardScreen = () => <ComingScreen title="Admin" />;
