import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AuctionCompleteScreen = () => <ComingScreen title="Auction complete" />;
