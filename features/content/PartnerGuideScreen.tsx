import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const PartnerGuideScreen = () => <ComingScreen title="Partner guide" />;
