/*
 * Shows `ComingScreen` with the title "My offers" and loads nothing itself.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerMyOffersScreen = () => <ComingScreen title="My offers" />;
