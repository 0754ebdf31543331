import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ChatScreen = () => <ComingScreen title="Conversation" />;
