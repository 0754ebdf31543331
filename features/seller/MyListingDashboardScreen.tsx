/*
 * Renders `ComingScreen` titled My listing, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const MyListingDashboardScreen = () => <ComingScreen title="My listing" />;
