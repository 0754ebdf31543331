import { ComingScreen } from '@/navigation/ComingScreen';

export const CarBodyGuideScreen = () => <ComingScreen title="Body types explained" />;
