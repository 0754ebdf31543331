import { ComingScreen } from '@/navigation/ComingScreen';

export const VehicleDeepLinkScreen = () => <ComingScreen title="Vehicle" />;
