import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const DealerListingMethodScreen = () => <ComingScreen title="Add a vehicle" />;
