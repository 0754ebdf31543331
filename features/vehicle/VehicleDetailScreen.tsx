import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const VehicleDetailScreen = () => <ComingScreen title="Vehicle" />;
