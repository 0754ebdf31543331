import { StripeProvider } from '@stripe/stripe-react-native';
import type { ReactElement } from 'react';

interface PaymentProviderProps {
  publishableKey: string;
  merchantId: string;
  urlScheme: string;
  children: ReactElement;
}

export function PaymentProvider({ publishableKey, merchantId, urlScheme, children }: PaymentProviderProps) {
  return (
    <StripeProvider publishableKey={publishableKey} merchantIdentifier={merchantId} urlScheme={urlScheme}>
      {children}
    </StripeProvider>
  );
}
