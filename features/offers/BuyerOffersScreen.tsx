import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const BuyerOffersScreen = () => <ComingScreen title="My offers" />;
