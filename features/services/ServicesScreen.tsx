import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const ServicesScreen = () => <ComingScreen title="Services" />;
