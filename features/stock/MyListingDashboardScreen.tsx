import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const MyListingDashboardScreen = () => <ComingScreen title="My listing" />;
