import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const NotificationSettingsScreen = () => <ComingScreen title="Notification settings" />;
