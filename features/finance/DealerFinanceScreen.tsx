/*
 * Lets users switch the finance calculator on their listings on or off. Reading and saving share
 * `requestPreference`, which returns the value that the server reports. The screen loads this
 * value into `setting`, and `save` replaces it there after each successful change, so the switch
 * shows what the server has confirmed.
 */
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { rethrowAs } from '@/core/requests/errorMessages';
import { request } from '@/core/requests/request';
import { isDealerMember } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { DealerPageTabs } from '@/navigation/layouts/DealerPageTabs';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { SectionHeading } from '@/ui/SectionHeading';
import { Skeleton } from '@/ui/Skeleton';
import { SwitchRow } from '@/ui/SwitchRow';

/** Returns whether the finance calculator is on for the user's listings. With an argument, changes this first. */
async function requestPreference(enabled?: boolean): Promise<boolean> {
  // Compares with `undefined`, since `false` is a value to save and must lead to a `PATCH`.
  const [method, body] = enabled === undefined ? (['GET'] as const) : (['PATCH', { enabled }] as const);
  const response = await request<{ enabled?: unknown }>(method, '/finance/referrals/preference', body);
  // An unexpected response counts as a failure. Otherwise the switch could show a setting that
  // nobody knows to be true.
  if (typeof response.enabled !== 'boolean') throw new Error('The response has no `enabled` field.');
  return response.enabled;
}

/**
 * Takes no parameters, so nothing that a caller passes along can turn the read into a change.
 */
const load = () => requestPreference().catch(rethrowAs('Could not load finance setting. Please try again.'));

export function DealerFinanceScreen() {
  const setting = useLoad(load);
  const saving = useAction({ title: 'Setting not saved' });
  // Members of a dealership get the dealer tabs at the bottom and a margin of 16.
  const isInDealership = useAuthStore(isDealerMember);

  const save = (isEnabled: boolean) =>
    saving.run(async () => {
      // Keeps the server's answer, which need not equal the requested value. A failure ends the
      // action here, so the switch stays at its old position.
      const enabled = await requestPreference(isEnabled).catch(rethrowAs('Please try again.'));
      await setting.updateOptimistically(() => enabled);
    });

  return (
    <ScrollPage
      margin={isInDealership ? 16 : undefined}
      title="Finance display settings"
      load={setting}
      header={
        <SectionHeading
          title="Show finance calculator"
          note="Choose whether the calculator and Apply for Finance button appear on your current and future retail listings. It is on by default. You can turn it off or back on at any time. Buyers enter their name, email and phone number, then continue to the application with the finance provider selected by Velostra admin."
        />
      }
      skeleton={<Skeleton w="100%" h={82} r={18} />}
      pinnedFooter={isInDealership ? <DealerPageTabs /> : undefined}
    >
      {(enabled) => (
        <>
          <Card padded>
            <SwitchRow
              label={enabled ? 'On' : 'Off'}
              accessibilityLabel="Show finance calculator on my listings"
              value={enabled}
              disabled={saving.busy}
              onChange={save}
            />
          </Card>
          <AppText kind="note">
            Velostra does not provide finance or make lending decisions. Enabling this option does not
            register you as a finance provider. Your own dealership finance badge is a separate setting.
          </AppText>
        </>
      )}
    </ScrollPage>
  );
}
