import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminAuctionsScreen = () => <ComingScreen title="Auctions" />;
