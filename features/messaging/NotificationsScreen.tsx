import { ComingScreen } from '@/navigation/ComingScreen';

export const NotificationsScreen = () => <ComingScreen title="Notifications" />;
