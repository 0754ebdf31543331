import { ComingScreen } from '@/navigation/ComingScreen';

export const ChatScreen = () => <ComingScreen title="Conversation" />;
