import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const VehicleDeepLinkScreen = () => <ComingScreen title="Vehicle" />;
