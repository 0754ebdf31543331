import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AuctionDetailScreen = () => <ComingScreen title="Auction" />;
