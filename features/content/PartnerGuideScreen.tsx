import { ComingScreen } from '@/navigation/ComingScreen';

export const PartnerGuideScreen = () => <ComingScreen title="Partner guide" />;
