import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const MessagesScreen = () => <ComingScreen title="Messages" />;
