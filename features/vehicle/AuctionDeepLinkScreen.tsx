import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AuctionDeepLinkScreen = () => <ComingScreen title="Auction" />;
