import { useEffect, useState, useSyncExternalStore } from 'react';
import { navigationRef, subscribeToNavigation } from '@/core/navigationRef';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { AssistantButton } from './AssistantButton';
import { createAssistant } from './assistant';
import { getDailyQuickReplies } from './quickReplies';
import { useGreeting } from './useGreeting';

const WITHOUT_ASSISTANT = [
  // Their foot belongs to a text field or to the next bid.
  'LiveAuctionDetailed',
  'ChatScreen',
  'Messages',
  'ProviderMessages',
  // Nothing else opens before these are done.
  'PartnerAgreement',
  'PostSignupOnboarding',
];
/** Money is at stake there, or a long form needs its room. */
const WITHOUT_GREETING = [
  'AuctionComplete',
  'PurchaseFlow',
  'SellCarFlow',
  'CustomerServiceJobs',
  'CustomerServiceJobDetail',
  'CreateServiceJob',
  'ProviderOverview',
  'ProviderJobs',
  'ProviderJobDetail',
  'PartnerDashboard',
];

const quickReplies = getDailyQuickReplies(Date.now());

const currentRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);
const routeName = () => currentRoute()?.name ?? '';
const routeKey = () => currentRoute()?.key;

/** Quillo, the assistant who floats above every screen of a signed-in person. */
export function GlobalAIChatBot() {
  const userId = useAuthStore(selectCurrentUserId);
  // Whoever signs in next gets an assistant who knows nothing of the last one.
  return userId ? <OwnAssistant key={userId} userId={userId} /> : null;
}

function OwnAssistant({ userId }: { userId: string }) {
  const [assistant] = useState(() => createAssistant(userId));
  const [isOpen, setOpen] = useState(false);
  const [hasOpened, setHasOpened] = useState(false);
  const greeting = useGreeting(userId);
  const route = useSyncExternalStore(subscribeToNavigation, routeName);
  const page = useSyncExternalStore(subscribeToNavigation, routeKey);
  useEffect(() => assistant.end, [assistant]);
  // What a tapped notification opens would else lie behind the chat.
  useEffect(() => setOpen(false), [page]);

  const isAway = WITHOUT_ASSISTANT.includes(route);
  function open() {
    setOpen(true);
    setHasOpened(true);
    greeting.rest();
  }

  // Most people open many pages before they ask anything.
  const Chat = hasOpened ? (require('./Chat') as typeof import('./Chat')).Chat : null;
  return (
    <>
      {isOpen || isAway ? null : (
        <AssistantButton greeting={greeting} isQuiet={WITHOUT_GREETING.includes(route)} onPress={open} />
      )}
      {Chat ? (
        <Chat
          assistant={assistant}
          quickReplies={quickReplies}
          visible={isOpen && !isAway}
          onClose={() => setOpen(false)}
        />
      ) : null}
    </>
  );
}
