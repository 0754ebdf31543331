import { useAuthStore } from '@/core/session/authStore';
import { Page } from '@/navigation/layouts/Page';
import { AuctionGate } from './live/AuctionGate';
import { LiveAuctions } from './live/LiveAuctions';
import { canViewAuctions } from './live/liveRules';

export const LiveScreen = () => (
  <Page>{useAuthStore(canViewAuctions) ? <LiveAuctions /> : <AuctionGate />}</Page>
);
