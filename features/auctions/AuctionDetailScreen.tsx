import { ComingScreen } from '@/navigation/ComingScreen';

export const AuctionDetailScreen = () => <ComingScreen title="Auction" />;
