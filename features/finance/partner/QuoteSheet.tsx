/*
 * Collects a premium and a coverage type for one request and checks them before handing them to
 * onSend. The sheet sends nothing itself: the dashboard makes the request, reports progress
 * through busy and decides when to close.
 */
import { useState } from 'react';
import { parseAmount } from '@/core/formats';
import { alert } from '@/platform/dialog';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { BottomSheet } from '@/ui/BottomSheet';
import { Button } from '@/ui/Button';
import { TextField } from '@/ui/TextField';
import type { LegacyPartnerRecord } from './partnerApi';
import { customerName } from './partnerRecords';

interface QuoteSheetProps {
  request: LegacyPartnerRecord;
  visible: boolean;
  busy: boolean;
  onSend: (premium: number, coverage: string) => void;
  onClose: () => void;
}

/** Stays open if sending the quote fails. */
export function QuoteSheet({ request, visible, busy, onSend, onClose }: QuoteSheetProps) {
  // Kept as text while typing, since a half-typed amount such as "612." isn't a finished number.
  const [premium, setPremium] = useState('');
  const [coverage, setCoverage] = useState('Comprehensive');

  function send() {
    // Text that can't be read as an amount counts as 0, so one check refuses empty, invalid, zero
    // and negative input. "612.50" passes as 612.5.
    const pounds = parseAmount(premium) ?? 0;
    if (pounds <= 0) {
      void alert({ title: 'Annual premium required', message: 'Enter a valid amount greater than £0.' });
    } else if (coverage.trim().length < 2) {
      void alert({ title: 'Coverage type required', message: 'Enter the cover you are offering.' });
    } else {
      // Reached only with a premium above zero and at least two characters of cover, without outer
      // spaces.
      onSend(pounds, coverage.trim());
    }
  }

  return (
    <BottomSheet
      scroll
      avoidKeyboard
      ignoresBackdropPress
      title="Provide insurance quote"
      visible={visible}
      busy={busy}
      onClose={onClose}
      footer={
        <>
          <Button fullWidth label="SEND QUOTE" loading={busy} onPress={send} />
          <Button fullWidth variant="ghost" label="Cancel" onPress={onClose} />
        </>
      }
    >
      <AppText>{customerName(request)}</AppText>
      <AmountField
        label="ANNUAL PREMIUM (£)"
        placeholder="0.00"
        maxLength={10}
        value={premium}
        onChangeText={setPremium}
      />
      <TextField
        label="COVERAGE TYPE"
        placeholder="Comprehensive"
        maxLength={120}
        value={coverage}
        onChangeText={setCoverage}
      />
    </BottomSheet>
  );
}
