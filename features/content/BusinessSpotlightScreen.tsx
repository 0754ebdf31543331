import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const BusinessSpotlightScreen = () => <ComingScreen title="Business spotlight" />;
