import { ComingScreen } from '@/navigation/frames/ComingScreen';

export const AdminListingsReviewScreen = () => <ComingScreen title="Listing review" />;
