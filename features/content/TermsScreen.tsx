import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const TermsScreen = () => <ComingScreen title="Terms and conditions" />;
