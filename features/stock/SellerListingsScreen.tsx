import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellerListingsScreen = () => <ComingScreen title="My listings" />;
