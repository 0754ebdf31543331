import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const WarrantyTermsScreen = () => <ComingScreen title="Warranty terms" />;
