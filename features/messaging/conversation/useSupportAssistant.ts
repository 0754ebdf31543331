/*
 * Works out whether the assistant's replies are paused, and offers a menu to change that. Three
 * sources are combined: the break after a team member has written, the user's choice on this
 * screen and the opt-out stored with the room.
 */
import { useNavigation } from '@react-navigation/native';
import { use, useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { useLatestPassedTime } from '@/core/useNow';
import { useChat } from '@/data/chat/ChatProvider';
import { type ChatRoom, setSupportAiEnabled } from '@/data/chat/chatApi';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { showDialog } from '@/platform/showDialog';
import { getTakeoverEnd, hasSupportAssistant } from './roomRules';

/** Lets the user pause and resume the assistant's replies in the support room. */
export function useSupportAssistant(room: ChatRoom) {
  const navigation = useNavigation();
  const { showToast } = use(GlobalToastContext);
  const refreshRooms = useChat((chat) => chat.refreshRooms);
  const toggling = useAction({ onError: showToast, fallbackMessage: 'Could not update AI replies.' });
  /** Whether the user has paused replies on this screen. `undefined` until the server has saved a change. */
  const [chosen, setChosen] = useState<boolean>();
  const takeoverEnd = getTakeoverEnd(room);
  // `takeoverEnd` is 0 if no team member has written, so there is no break to wait for.
  const isTakenOver = useLatestPassedTime([takeoverEnd]) < takeoverEnd;
  // The break wins over the user's choice. `??` lets a choice of `false` override an opt-out time
  // that the room still holds.
  const isPaused = isTakenOver || (chosen ?? !!room.supportAiOptedOutAt);

  const toggleSupportAi = () =>
    toggling.run(async () => {
      // The second argument is the new enabled state, which equals the current paused state: with
      // replies paused it is `true`, and `chosen` then becomes `false`.
      await setSupportAiEnabled(room.id, isPaused);
      // Set only after the server has accepted the change, so a failed request leaves the menu's
      // label as it was.
      setChosen(!isPaused);
      await refreshRooms();
    });

  async function openSupportAiMenu() {
    const choice = await showDialog({
      title: 'Quillo AI',
      options: [
        { label: isPaused ? 'Resume AI replies' : 'Pause AI replies', value: 'toggle' },
        { label: 'Privacy', value: 'privacy' },
        { label: 'Cancel', value: 'cancel', style: 'cancel' },
      ],
    });
    if (choice === 'toggle') await toggleSupportAi();
    if (choice === 'privacy') navigation.navigate('PrivacyPolicy');
  }

  return { isAvailable: hasSupportAssistant(room), isPaused, busy: toggling.busy, openSupportAiMenu };
}
