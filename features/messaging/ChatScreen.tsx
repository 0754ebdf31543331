import { type RouteProp, useRoute } from '@react-navigation/native';
import type { MainStackParamList } from '@/navigation/routeParams';
import { ConversationPage } from './conversation/ConversationPage';

/** The `key` gives each conversation its own state when another one opens on this screen. */
export function ChatScreen() {
  const { threadId } = useRoute<RouteProp<MainStackParamList, 'ChatScreen'>>().params;
  return <ConversationPage key={threadId} roomId={threadId} />;
}
