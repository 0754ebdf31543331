import { ComingScreen } from '@/navigation/ComingScreen';

export const AuctionGuideScreen = () => <ComingScreen title="Auction guide" />;
