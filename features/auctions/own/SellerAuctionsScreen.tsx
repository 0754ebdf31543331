import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellerAuctionsScreen = () => <ComingScreen title="My auctions" />;
