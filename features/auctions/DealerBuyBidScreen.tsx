import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerBuyBidScreen = () => <ComingScreen title="Auctions" />;
