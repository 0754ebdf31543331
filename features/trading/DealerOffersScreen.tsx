/*
 * Shows `ComingScreen` with the title "Offers received" and reads no route params.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const DealerOffersScreen = () => <ComingScreen title="Offers received" />;
