import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerListingMethodScreen = () => <ComingScreen title="Add a vehicle" />;
