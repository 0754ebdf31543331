/*
 * Shows the winning buyer what is left to do: a win heading, then notes and buttons for the fee,
 * the seller chat and the inspection. Everything comes from `live`: the flags in `may` decide
 * which buttons appear, and `winning` holds their handlers and busy states. The fee countdown is a
 * component of its own, so its clock hook runs only while the fee is unpaid.
 */
import { useNow } from '@/core/useNow';
import { formatBuyerFeeRemaining } from '@/data/auctions/buyerFee';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { StatusNote } from '@/ui/StatusNote';
import { ConsoleNote } from './ConsoleNote';
import { accessStatusText } from './consoleRules';

/**
 * An unpaid fee gives either the pay button or the lock note, depending on `may.payBuyerFee`. The
 * note prefers the text of `accessStatusText`, so a viewer whose permissions are still being
 * checked isn't told that their role is the obstacle.
 */
export function WinnerSteps({ live }: { live: LiveAuction }) {
  const { auction, may, viewer, winning } = live;
  return (
    <>
      {auction.buyerFeePaid ? (
        <ConsoleNote icon="trophy" color={Colors.success} title="You Won!" />
      ) : (
        <FeeDeadline deadline={auction.buyerFeeDeadlineAt} />
      )}
      {auction.buyerRefusedAt ? (
        <StatusNote
          tone="waiting"
          icon="alert-circle-outline"
          text="This auction purchase was refused after a verified inspection."
        />
      ) : null}
      {may.payBuyerFee ? (
        <Button
          label="Pay £125 Fee to Unlock Chat"
          icon="lock-closed-outline"
          onPress={winning.payBuyerFee}
        />
      ) : null}
      {may.payBuyerFee || auction.buyerFeePaid ? null : (
        <StatusNote
          tone="waiting"
          icon="lock-closed-outline"
          text={
            accessStatusText(viewer) ??
            'The £125 buyer fee must be paid by a dealership Owner, Admin or Finance Manager.'
          }
        />
      )}
      {may.messageSeller ? (
        <Button
          label="Message Seller"
          icon="chatbubble-outline"
          loading={winning.openingSellerChat}
          onPress={() => void winning.messageSeller()}
        />
      ) : null}
      {may.arrangeInspection ? (
        <Button
          variant="outline"
          label="Inspect Before Handover"
          icon="search-outline"
          loading={winning.arrangingInspection}
          onPress={() => void winning.arrangeInspection()}
        />
      ) : null}
    </>
  );
}

/**
 * The remaining time is worked out again from the clock on each render. If no time can be given,
 * `left` is nullish and the general 72-hour text takes its place.
 */
function FeeDeadline({ deadline }: { deadline: string | null | undefined }) {
  const left = formatBuyerFeeRemaining(deadline, useNow(30_000));
  return (
    <ConsoleNote
      icon="trophy"
      color={Colors.success}
      title="You Won!"
      text={`£125 fee: ${left ?? 'Due within 72h of recorded win; refresh for exact deadline.'}`}
    />
  );
}
