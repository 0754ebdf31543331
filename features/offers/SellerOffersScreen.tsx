import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SellerOffersScreen = () => <ComingScreen title="Offers received" />;
