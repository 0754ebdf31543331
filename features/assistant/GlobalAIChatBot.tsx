import { useEffect, useState, useSyncExternalStore } from 'react';
import { navigationRef, subscribeToNavigation } from '@/core/navigationRef';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { AssistantButton } from './AssistantButton';
import { createAssistant } from './assistant';
import { getDailyQuickReplies } from './quickReplies';
import { useGreeting } from './useGreeting';

const ROUTES_WITHOUT_ASSISTANT = [
  // The button would cover the bid button.
  'LiveAuctionDetailed',
  // Conversations, and the lists of them.
  'ChatScreen',
  'Messages',
  'ProviderMessages',
  // These screens block the rest of the app.
  'PartnerAgreement',
  'PostSignupOnboarding',
];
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

/** Shows the assistant (Quillo) to signed-in users, except on `ROUTES_WITHOUT_ASSISTANT`. */
export function GlobalAIChatBot() {
  const userId = useAuthStore(selectCurrentUserId);
  // The key resets the conversation when another user signs in.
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
  // Close the chat when another screen opens, for example from a notification. The chat would cover it.
  useEffect(() => setOpen(false), [currentRouteKey]);

  const isHidden = ROUTES_WITHOUT_ASSISTANT.includes(route);
  function openChat() {
    setOpen(true);
    setHasOpened(true);
    greeting.hideGreeting();
  }

  // Load the chat's module only when the chat first opens.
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
