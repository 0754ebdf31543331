import { ComingScreen } from '@/navigation/ComingScreen';

export const BusinessSpotlightScreen = () => <ComingScreen title="Business spotlight" />;
