import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const LiveScreen = () => <ComingScreen title="Auctions" />;
