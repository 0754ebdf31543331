import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellerAllListingsScreen = () => <ComingScreen title="All listings" />;
