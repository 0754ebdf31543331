import { ComingScreen } from '@/navigation/ComingScreen';

export const AdminListingsReviewScreen = () => <ComingScreen title="Listing review" />;
