/*
 * Renders `ComingScreen` titled My auctions, without loading any data.
 */
import { ComingScreen } from '@/navigation/ComingScreen';

export const SellerAuctionsScreen = () => <ComingScreen title="My auctions" />;
