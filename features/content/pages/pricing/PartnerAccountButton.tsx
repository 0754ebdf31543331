/*
 * Offers the partner account to everyone: signed-in users open their dashboard, and others start
 * the onboarding. The label and the destination depend on the same flag, so they change together.
 */
import { useNavigation } from '@react-navigation/native';
import { useAuthStore } from '@/core/session/authStore';
import { Button } from '@/ui/Button';

export function PartnerAccountButton({ variant }: { variant: 'primary' | 'outline' }) {
  const navigation = useNavigation();
  const isMember = useAuthStore((state) => state.isAuthenticated);
  return (
    <Button
      fullWidth
      size="lg"
      variant={variant}
      label={isMember ? 'Open Partner Account' : 'Create Partner Account'}
      onPress={() => navigation.navigate(isMember ? 'PartnerDashboard' : 'DealerOnboarding')}
    />
  );
}
