import { ComingScreen } from '@/navigation/ComingScreen';

export const CookiePolicyScreen = () => <ComingScreen title="Cookie policy" />;
