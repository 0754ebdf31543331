import { ComingScreen } from '@/navigation/ComingScreen';

export const AuctionDeepLinkScreen = () => <ComingScreen title="Auction" />;
