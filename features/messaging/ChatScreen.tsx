import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { ConversationPage } from './conversation/ConversationPage';

/** One conversation. Another one opened over it shares nothing with it. */
export function ChatScreen() {
  const { threadId } = useRoute<RouteProp<MainStackParamList, 'ChatScreen'>>().params;
  return <ConversationPage key={threadId} roomId={threadId} />;
}
