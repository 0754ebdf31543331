import { AccountTypeSection } from './AccountTypeSection';
import { AppearanceSection } from './AppearanceSection';
import { DealershipSection } from './DealershipSection';
import { NotificationsSection } from './NotificationsSection';
import { PayoutsSection } from './PayoutsSection';
import { ProfileSection } from './ProfileSection';
import { ReviewsSection } from './ReviewsSection';
import { SecuritySection } from './SecuritySection';
import type { SettingsCategory } from './settingsCategories';
import type { AccountImages } from './useAccountImages';
import type { SettingsAccountState } from './useSettingsAccount';
import { VerificationSection } from './VerificationSection';

interface CategoryContentProps {
  category: SettingsCategory;
  account: SettingsAccountState;
  images: AccountImages;
  onOpen: (category: SettingsCategory) => void;
}

export function CategoryContent({ category, account, images, onOpen }: CategoryContentProps) {
  switch (category) {
    case 'personal':
      return <ProfileSection account={account} images={images} />;
    case 'business':
      return <DealershipSection account={account} images={images} />;
    case 'verification':
      return <VerificationSection dealerProfile={account.dealerProfile} />;
    case 'notifications':
      return <NotificationsSection account={account} />;
    case 'payouts':
      return <PayoutsSection account={account} />;
    case 'appearance':
      return <AppearanceSection />;
    case 'security':
      return <SecuritySection />;
    case 'reviews':
      return account.userId ? <ReviewsSection userId={account.userId} /> : null;
    case 'account':
      return <AccountTypeSection onOpen={onOpen} />;
  }
}
