import { ComingScreen } from '@/navigation/ComingScreen';

export const VehicleDetailScreen = () => <ComingScreen title="Vehicle" />;
