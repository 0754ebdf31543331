import { ComingScreen } from '@/navigation/ComingScreen';

export const WarrantyTermsScreen = () => <ComingScreen title="Warranty terms" />;
