import { ComingScreen } from '@/navigation/ComingScreen';

export const TermsScreen = () => <ComingScreen title="Terms and conditions" />;
