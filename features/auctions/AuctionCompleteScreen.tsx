import { ComingScreen } from '@/navigation/ComingScreen';

export const AuctionCompleteScreen = () => <ComingScreen title="Auction complete" />;
