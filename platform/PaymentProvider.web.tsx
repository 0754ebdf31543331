import type * as phone from './PaymentProvider';

export const PaymentProvider: typeof phone.PaymentProvider = ({ children }) => children;
