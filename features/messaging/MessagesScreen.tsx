import { ComingScreen } from '@/navigation/ComingScreen';

export const MessagesScreen = () => <ComingScreen title="Messages" />;
