/*
 * Shows the state of the vehicle history check in the review step and lets the seller buy one. The
 * stage is loaded for the saved listing and reloaded while a payment or report is in progress. A
 * stage with a panel of its own is shown first, then the note that the chosen package includes a
 * report, and only then the button to buy. Buying ends in either a notice or a reload, which
 * brings in the new stage.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatPounds } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useLoad } from '@/core/loading/useLoad';
import { useInterval } from '@/core/useInterval';
import type { HistoryStage } from '@/data/historyChecks/historyRules';
import { PRICING } from '@/data/pricing';
import { getPackage } from '@/features/sell/shared/listingPackages';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import { useAccountNotice } from '@/features/sell/wizard/useAccountNotice';
import { useSellForm, useSellWizard, useWizardState } from '@/features/sell/wizard/useSellWizard';
import { alert } from '@/platform/dialog';
import { AppText } from '@/ui/AppText';
import { Badge, type Tone } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { getSavedListingId, handleUnlockHpi, loadHistoryStage } from './historyCheck';

/** Used while a payment is being confirmed or a report is being prepared. */
const RELOAD_INTERVAL_MS = 5000;

/** Returns the package's label if it includes a history check. */
const getIncludingPackageLabel = ({ badgeTier }: SellForm): string | undefined =>
  badgeTier === 'STANDARD' || badgeTier === 'PREMIUM' ? getPackage(badgeTier).label : undefined;

export function HistoryCheckSection() {
  const wizard = useSellWizard();
  const accountNotice = useAccountNotice();
  const isSending = useWizardState(({ publishing }) => publishing);
  // Undefined until the wizard has a saved listing, and the check is not loaded before then.
  const listingId = useWizardState((state) => getSavedListingId(wizard, state));
  const vrm = useSellForm((form) => form.vrm);
  const packageLabel = useSellForm(getIncludingPackageLabel);
  // The empty string only satisfies the type, as loading is disabled without an id. Using the id
  // as the key ties the result to that listing.
  const check = useLoad(() => loadHistoryStage(listingId ?? '', vrm), {
    key: listingId,
    enabled: listingId !== undefined,
    on: 'mount',
  });
  const buying = useAction({ title: 'Vehicle history check failed' });
  // Before anything has loaded, the section looks the same as for a listing without a check.
  const stage = check.data ?? 'none';
  const isInProgress = stage === 'confirming' || stage === 'preparing';
  // These two stages move on without the seller doing anything, so they are polled every 5
  // seconds; other stages pass no interval.
  useInterval(isInProgress ? RELOAD_INTERVAL_MS : undefined, check.reload);

  async function buy() {
    const notice = await handleUnlockHpi(wizard, accountNotice !== null);
    // A notice is shown in place of a reload; without one, the purchase may have changed the
    // stage.
    if (notice) await alert(notice);
    else await check.reload();
  }

  // Comes before the package check, so a PREMIUM listing whose report is being prepared shows that
  // progress and not "INCLUDED". The two excluded stages have no entry in `stagePanels`.
  if (stage !== 'none' && stage !== 'unknown') return <HistoryCheckPanel {...stagePanels[stage]} />;
  if (packageLabel) {
    return (
      <HistoryCheckPanel
        icon="shield-outline"
        textColor={Colors.infoBlue}
        title="Vehicle History Report Included"
        text={`Your ${packageLabel} package includes a vehicle history report. It is requested automatically after the listing fee is paid.`}
        tag="INCLUDED"
        tone="planned"
      />
    );
  }
  // Also disabled while the wizard is publishing, so that a purchase cannot be started from here
  // in the middle of it.
  return (
    <Pressable
      role="button"
      aria-label={`${buyPanel.title}, ${buyPanel.tag}`}
      aria-busy={buying.busy}
      disabled={buying.busy || isSending}
      onPress={() => buying.run(buy)}
    >
      <HistoryCheckPanel {...buyPanel} isBusy={buying.busy} />
    </Pressable>
  );
}

interface HistoryCheckPanelProps {
  icon: IconName;
  textColor: string;
  title: string;
  text: string;
  /**
   * Without a tag there is no badge, and `tone` has no effect.
   */
  tag?: string;
  tone?: Tone;
  /**
   * Swaps the icon for a spinner and the tag's text for dots, leaving the other texts in place.
   */
  isBusy?: boolean;
}

const HistoryCheckPanel = ({ icon, textColor, title, text, tag, tone, isBusy }: HistoryCheckPanelProps) => (
  <Card padded style={styles.box}>
    {isBusy ? (
      <ActivityIndicator size="small" color={textColor} />
    ) : (
      <Ionicons name={icon} size={24} color={textColor} />
    )}
    <View style={styles.texts}>
      <AppText kind="rowTitle">{title}</AppText>
      <AppText kind="note">{text}</AppText>
      {tag ? <Badge tone={tone}>{isBusy ? '...' : tag}</Badge> : null}
    </View>
  </Card>
);

/**
 * `as const` keeps the icon and tone as literal types, which the panel's props require. The price
 * is formatted once, when the module loads.
 */
const buyPanel = {
  icon: 'document-text-outline',
  textColor: Colors.infoBlue,
  title: 'Add Optional Vehicle History Check',
  text: 'Add a vehicle-history report if you want one; it is not required to publish.',
  tag: formatPounds(PRICING.hpiReport.price, 'asGiven'),
  tone: 'planned',
} as const;

/**
 * Shared by `clear` and `adverse`: in both the check is complete, and only the text tells them
 * apart.
 */
const verified = { title: 'Vehicle History Check Verified', icon: 'shield-checkmark' } as const;

/**
 * The `Record` type makes a panel compulsory for each stage except the two that fall through to
 * the package note or the buy button.
 */
const stagePanels: Record<Exclude<HistoryStage, 'none' | 'unknown'>, HistoryCheckPanelProps> = {
  confirming: {
    icon: 'time-outline',
    textColor: Colors.warning,
    title: 'Payment received',
    text: 'Your vehicle history report has been requested. It will appear when prepared.',
  },
  preparing: {
    icon: 'time-outline',
    textColor: Colors.warning,
    title: 'Vehicle History Check',
    text: 'Your vehicle history report is being prepared. You don’t need to wait for it.',
  },
  clear: {
    ...verified,
    textColor: Colors.success,
    text: 'No adverse history found — a Verified badge will show on your listing.',
  },
  adverse: {
    ...verified,
    textColor: Colors.success,
    text: 'This vehicle has records on file — full report available to buyers.',
  },
};

/**
 * `flex: 1` gives the texts the width left beside the icon, so long ones wrap within the card.
 */
const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'flex-start', gap: 14 },
  texts: { flex: 1, gap: 6 },
});
