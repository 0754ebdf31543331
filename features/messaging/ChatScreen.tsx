import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { ConversationPage } from './conversation/ConversationPage';

/** The `key` resets the page's state when `threadId` changes. */
export function ChatScreen() {
  const { threadId } = useRoute<RouteProp<MainStackParamList, 'ChatScreen'>>().params;
  return <ConversationPage key={threadId} roomId={threadId} />;
}
