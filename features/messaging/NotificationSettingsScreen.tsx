import { ComingScreen } from '@/navigation/ComingScreen';

export const NotificationSettingsScreen = () => <ComingScreen title="Notification settings" />;
