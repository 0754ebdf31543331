import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminDashboardScreen = () => <ComingScreen title="Admin" />;
