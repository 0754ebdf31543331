import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerBuyBidScreen = () => <ComingScreen title="Auctions" />;
