import { ComingScreen } from '@/navigation/ComingScreen';

export const SearchScreen = () => <ComingScreen title="Buy cars" />;
