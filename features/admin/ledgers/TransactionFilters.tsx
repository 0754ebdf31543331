/*
 * Collects the search text, status, type and date range for the transaction ledger in a local
 * draft. Each control writes to the draft, and `apply` validates it before handing it to the
 * parent through `onApply`. `clear` resets the draft and tells the parent separately through
 * `onClear`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Chips } from '@/ui/Chips';
import { DateField } from '@/ui/DateField';
import { SideBySide } from '@/ui/SideBySide';
import { TextField } from '@/ui/TextField';
import {
  isValidDateRange,
  type LedgerFilters,
  noFilters,
  paymentStatuses,
  paymentTypes,
} from './ledgerRules';

/**
 * Statuses are shown as their raw values, whereas the type chips below have labels of their own
 * from `paymentTypes`.
 */
const statusChips = [
  { id: '', label: 'All statuses' },
  ...paymentStatuses.map((status) => ({ id: status, label: status })),
];
const typeChips = [
  { id: '', label: 'All types' },
  ...Object.entries(paymentTypes).map(([id, label]) => ({ id, label })),
];

interface TransactionFiltersProps {
  busy: boolean;
  onApply: (filters: LedgerFilters) => void;
  onClear: () => void;
}

/** Changed filters have no effect until the user presses "Apply filters". */
export function TransactionFilters({ busy, onApply, onClear }: TransactionFiltersProps) {
  const [draft, setDraft] = useState(noFilters);
  const [error, setError] = useState('');
  // Merges into the latest draft instead of the one from this render, so two changes in quick
  // succession both survive. It leaves an error message in place until the next `apply` or
  // `clear`.
  const change = (changes: Partial<LedgerFilters>) => setDraft((filters) => ({ ...filters, ...changes }));

  function apply() {
    if (!isValidDateRange(draft)) {
      // Returns before `onApply`, so the filters that the parent already uses stay in force.
      return setError('Enter valid UTC dates (YYYY-MM-DD), with From not after To.');
    }
    setError('');
    // Trims only the copy that is sent: " AB12 " is searched as "AB12", while the text field keeps
    // what the user typed.
    onApply({ ...draft, q: draft.q.trim() });
  }

  function clear() {
    // Resets the draft without validating it, so an invalid date can't prevent clearing. The
    // message has to go as well, since it refers to dates that are no longer there.
    setDraft(noFilters);
    setError('');
    onClear();
  }

  return (
    <Card padded style={styles.panel}>
      <TextField
        hasHiddenLabel
        label="Search transactions"
        placeholder="Registration, customer, payment reference"
        icon="search-outline"
        autoCapitalize="none"
        value={draft.q}
        onChangeText={(q) => change({ q })}
      />
      <AppText kind="caption">Payment status</AppText>
      <Chips
        label="Payment status"
        margin={16}
        chips={statusChips}
        chosen={draft.status}
        onChoose={(status) => change({ status })}
      />
      <AppText kind="caption">Payment type</AppText>
      <Chips
        label="Payment type"
        margin={16}
        chips={typeChips}
        chosen={draft.type}
        onChoose={(type) => change({ type })}
      />
      <SideBySide>
        <DateField
          label="From (UTC)"
          aria-label="From date UTC"
          value={draft.from}
          onChangeText={(from) => change({ from })}
        />
        <DateField
          label="To (UTC)"
          aria-label="To date UTC"
          value={draft.to}
          onChangeText={(to) => change({ to })}
        />
      </SideBySide>
      {error ? <AppText kind="error">{error}</AppText> : null}
      <SideBySide>
        <Button size="sm" label="Apply filters" loading={busy} onPress={apply} />
        <Button size="sm" variant="outline" label="Clear" onPress={clear} />
      </SideBySide>
    </Card>
  );
}

const styles = StyleSheet.create({ panel: { gap: 12 } });
