import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const SearchScreen = () => <ComingScreen title="Buy cars" />;
