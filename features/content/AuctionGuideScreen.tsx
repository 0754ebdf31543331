/*
 * Passes the title “Auction guide” to the `ComingScreen` from the navigation frames, with no data
 * of its own.
 */
import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AuctionGuideScreen = () => <ComingScreen title="Auction guide" />;
