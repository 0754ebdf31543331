/*
 * Shows the live auctions to users whose session passes `canViewAuctions`, and to others how to
 * get access. It follows changes of the session.
 */
import { useAuthStore } from '@/core/session/authStore';
import { Page } from '@/navigation/layouts/Page';
import { AuctionAccessRequired } from './live/AuctionAccessRequired';
import { LiveAuctions } from './live/LiveAuctions';
import { canViewAuctions } from './live/liveRules';

export const LiveScreen = () => (
  <Page>{useAuthStore(canViewAuctions) ? <LiveAuctions /> : <AuctionAccessRequired />}</Page>
);
