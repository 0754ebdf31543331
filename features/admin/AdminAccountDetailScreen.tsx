import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminAccountDetailScreen = () => <ComingScreen title="Account" />;
