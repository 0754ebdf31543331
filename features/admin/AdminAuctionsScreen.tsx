import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminAuctionsScreen = () => <ComingScreen title="Auctions" />;
