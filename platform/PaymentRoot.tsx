import { StripeProvider } from '@stripe/stripe-react-native';
import type { ReactElement } from 'react';

interface PaymentRootProps {
  publishableKey: string;
  merchantId: string;
  urlScheme: string;
  children: ReactElement;
}

export function PaymentRoot({ publishableKey, merchantId, urlScheme, children }: PaymentRootProps) {
  return (
    <StripeProvider publishableKey={publishableKey} merchantIdentifier={merchantId} urlScheme={urlScheme}>
      {children}
    </StripeProvider>
  );
}
