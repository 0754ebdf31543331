/*
 * Starts the payment from a footer; while it is busy, the progress text and spinner replace the
 * caller's label and the lock, and presses are blocked whatever `disabled` says.
 */
import { ActivityIndicator } from 'react-native';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import type { FeePayment } from './useFeePayment';

interface PayButtonProps {
  payment: FeePayment;
  label: string;
  disabled?: boolean;
}

export const PayButton = ({ payment: { busy, pay }, label, disabled = false }: PayButtonProps) => (
  <Button
    fullWidth
    label={busy ? 'PROCESSING…' : label}
    disabled={busy || disabled}
    icon={busy ? <ActivityIndicator size="small" color={Colors.onAccent} /> : 'lock-closed-outline'}
    iconPosition="left"
    onPress={pay}
  />
);
