import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const NotificationsScreen = () => <ComingScreen title="Notifications" />;
