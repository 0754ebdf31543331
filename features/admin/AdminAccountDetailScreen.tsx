import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminAccountDetailScreen = () => <ComingScreen title="Account" />;
