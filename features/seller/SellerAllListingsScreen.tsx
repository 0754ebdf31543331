import { ComingScreen } from '@/navigation/ComingScreen';

export const SellerAllListingsScreen = () => <ComingScreen title="All listings" />;
