/*
 * Gives a screen one handler that blocks or unblocks a conversation, depending on `blockedByMe`.
 * The handler asks first, then calls the server, shows a toast and refreshes the rooms.
 */
import { use } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useChat } from '@/data/chat/ChatProvider';
import { blockChatRoom, type ChatRoom, unblockChatRoom } from '@/data/chat/chatApi';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { confirm } from '@/platform/dialog';

const block = {
  title: 'Block conversation?',
  message:
    'Messaging will stop for both sides. Existing messages stay available as evidence and can still be reported.',
  action: 'Block',
  destructive: true,
};
const unblock = {
  title: 'Unblock conversation?',
  message:
    'Messaging will be available again if the other participant has not also blocked the conversation.',
  action: 'Unblock',
};

/** Blocks a conversation for both users, or removes the signed-in user's own block. */
export function useBlocking({ id, blockedByMe }: ChatRoom) {
  const { showToast } = use(GlobalToastContext);
  const refreshRooms = useChat((chat) => chat.refreshRooms);
  const changing = useAction({ onError: showToast, fallbackMessage: 'Could not update this conversation.' });

  // `blockedByMe` keeps its value from the render that created this function, so the request and
  // the toast agree even if the room changes meanwhile. A failed request skips both the success
  // toast and the refresh.
  const performBlockChange = () =>
    changing.run(async () => {
      await (blockedByMe ? unblockChatRoom(id) : blockChatRoom(id));
      showToast(
        blockedByMe ? 'Conversation unblocked.' : 'Conversation blocked. Messaging is paused for both sides.',
        'success',
      );
      await refreshRooms();
    });

  async function handleBlockToggle() {
    // The question is asked outside `changing.run`, so the action starts only after the user has
    // agreed.
    if (await confirm(blockedByMe ? unblock : block)) await performBlockChange();
  }
  return { busy: changing.busy, handleBlockToggle };
}
