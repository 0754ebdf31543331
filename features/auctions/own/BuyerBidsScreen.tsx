import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const BuyerBidsScreen = () => <ComingScreen title="My bids" />;
