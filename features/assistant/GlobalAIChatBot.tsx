import { useEffect, useState, useSyncExternalStore } from 'react';
import { navigationRef, subscribeToNavigation } from '@/core/navigationRef';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { AssistantButton } from './AssistantButton';
import { createAssistant } from './assistant';
import { getDailyQuickReplies } from './quickReplies';
import { useGreeting } from './useGreeting';

const ROUTES_WITHOUT_ASSISTANT = [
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
const ROUTES_WITHOUT_GREETING = [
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

const getCurrentRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);
const getRouteName = () => getCurrentRoute()?.name ?? '';
const getRouteKey = () => getCurrentRoute()?.key;

/** Quillo, the assistant who floats above every screen of a signed-in person. */
export function GlobalAIChatBot() {
  const userId = useAuthStore(selectCurrentUserId);
  // Whoever signs in next gets an assistant who knows nothing of the last one.
  return userId ? <UserAssistant key={userId} userId={userId} /> : null;
}

function UserAssistant({ userId }: { userId: string }) {
  const [assistant] = useState(() => createAssistant(userId));
  const [isOpen, setOpen] = useState(false);
  const [hasOpened, setHasOpened] = useState(false);
  const greeting = useGreeting(userId);
  const route = useSyncExternalStore(subscribeToNavigation, getRouteName);
  const currentRouteKey = useSyncExternalStore(subscribeToNavigation, getRouteKey);
  useEffect(() => assistant.cancelRequests, [assistant]);
  // What a tapped notification opens would else lie behind the chat.
  useEffect(() => setOpen(false), [currentRouteKey]);

  const isHidden = ROUTES_WITHOUT_ASSISTANT.includes(route);
  function openChat() {
    setOpen(true);
    setHasOpened(true);
    greeting.hideGreeting();
  }

  // Most people open many pages before they ask anything.
  const Chat = hasOpened ? (require('./Chat') as typeof import('./Chat')).Chat : null;
  return (
    <>
      {isOpen || isHidden ? null : (
        <AssistantButton
          greeting={greeting}
          hidesGreeting={ROUTES_WITHOUT_GREETING.includes(route)}
          onPress={openChat}
        />
      )}
      {Chat ? (
        <Chat
          assistant={assistant}
          quickReplies={quickReplies}
          visible={isOpen && !isHidden}
          onClose={() => setOpen(false)}
        />
      ) : null}
    </>
  );
}
