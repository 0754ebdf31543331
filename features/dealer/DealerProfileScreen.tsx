/*
 * Puts the dealer dashboard together from the signed-in user, the attention data and the loaded
 * dealer account. The attention object is created once here and shared: it drives the refresh and
 * the overview and tells whether the user is the owner. The account decides which notices appear
 * above the overview, so neither of those shows until it has loaded.
 */
import { useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { getFullName } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { DashboardPage } from '@/navigation/dashboard/DashboardPage';
import { AddPhoneBanner } from './hub/AddPhoneBanner';
import { DealerServicesNotice } from './hub/DealerServicesNotice';
import { DealerUnsoldAuctionNotice } from './hub/DealerUnsoldAuctionNotice';
import { DealerWebParityOverview } from './hub/DealerWebParityOverview';
import { getDealerAccount, shouldShowDealerServicesNotice } from './hub/dealerNotices';
import { useDealerAttention } from './hub/useDealerAttention';

/** The dealer dashboard. */
export function DealerProfileScreen() {
  const user = useAuthStore((state) => state.user);
  const isDealer = useAuthStore(({ accountRole }) => accountRole === 'dealer');
  const attention = useDealerAttention();
  const { data: account, updateOptimistically } = useLoad(getDealerAccount, { key: user?.id });
  // Lives in this component alone, so the banner may return the next time the screen is mounted.
  const [isPhoneBannerHidden, setPhoneBannerHidden] = useState(false);
  // Waits for the account, as otherwise the banner would flash up during loading. A missing dealer
  // profile and an empty phone number both count as lacking one, but only for an owner.
  const lacksPhone = account !== undefined && attention.isOwner && !account.dealerProfile?.phone;

  // Copies both levels, so the other account fields and preferences are kept.
  const hideServicesNotice = () =>
    void updateOptimistically((current) => ({
      ...current,
      preferences: { ...current.preferences, dealerServicesNoticeV1: true },
    }));

  return (
    <>
      {/* `AttentionPanel` has its own spinner. */}
      <DashboardPage isChecking={false} onRefresh={attention.retry}>
        {lacksPhone && !isPhoneBannerHidden ? (
          <AddPhoneBanner onDismiss={() => setPhoneBannerHidden(true)} />
        ) : null}
        {isDealer && account && shouldShowDealerServicesNotice(account, user?.id) ? (
          <DealerServicesNotice onDismissed={hideServicesNotice} />
        ) : null}
        <DealerWebParityOverview userName={getFullName(user) || 'Dealer'} attention={attention} />
      </DashboardPage>
      <DealerUnsoldAuctionNotice />
    </>
  );
}
