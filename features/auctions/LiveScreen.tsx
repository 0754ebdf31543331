import { ComingScreen } from '@/navigation/ComingScreen';

export const LiveScreen = () => <ComingScreen title="Auctions" />;
