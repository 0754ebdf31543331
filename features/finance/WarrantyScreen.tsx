import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const WarrantyScreen = () => <ComingScreen title="Warranty" />;
