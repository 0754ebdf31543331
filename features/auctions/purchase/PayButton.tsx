import { ActivityIndicator } from 'react-native';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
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
    icon={
      busy ? (
        <ActivityIndicator size="small" color={Colors.onAccent} />
      ) : (
        <Ionicons name="lock-closed-outline" size={18} color={Colors.onAccent} />
      )
    }
    iconPosition="left"
    onPress={pay}
  />
);
