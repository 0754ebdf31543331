import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const CookiePolicyScreen = () => <ComingScreen title="Cookie policy" />;
