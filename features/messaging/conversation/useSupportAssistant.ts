import { useNavigation } from '@react-navigation/native';
import { use, useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLastMoment } from '@/core/useNow';
import { useChat } from '@/data/chat/ChatProvider';
import { type ChatRoom, setSupportAiEnabled } from '@/data/chat/chatApi';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { choose } from '@/platform/choose';
import { isStaffedSupport, takeoverEnd } from './roomRules';

/** The assistant that answers in the support room, which the person can pause. */
export function useSupportAssistant(room: ChatRoom) {
  const navigation = useNavigation();
  const { showToast } = use(GlobalToastContext);
  const refreshRooms = useChat((chat) => chat.refreshRooms);
  const switching = useAction({ tell: showToast, failure: 'Could not update AI replies.' });
  /** What the person has chosen here, from the moment the server knows of it. */
  const [chosen, setChosen] = useState<boolean>();
  const end = takeoverEnd(room);
  const isTakenOver = useLastMoment([end]) < end;
  const isPaused = isTakenOver || (chosen ?? !!room.supportAiOptedOutAt);

  const toggleSupportAi = () =>
    switching.run(async () => {
      await setSupportAiEnabled(room.id, isPaused);
      setChosen(!isPaused);
      await refreshRooms();
    });

  async function openSupportAiMenu() {
    const answer = await choose({
      title: 'Quillo AI',
      options: [
        { label: isPaused ? 'Resume AI replies' : 'Pause AI replies', value: 'toggle' },
        { label: 'Privacy', value: 'privacy' },
        { label: 'Cancel', value: 'cancel', style: 'cancel' },
      ],
    });
    if (answer === 'toggle') await toggleSupportAi();
    if (answer === 'privacy') navigation.navigate('PrivacyPolicy');
  }

  return { isHere: isStaffedSupport(room), isPaused, busy: switching.busy, openSupportAiMenu };
}
