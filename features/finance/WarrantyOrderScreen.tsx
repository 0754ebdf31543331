import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const WarrantyOrderScreen = () => <ComingScreen title="Warranty order" />;
