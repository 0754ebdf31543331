import type * as phone from './PaymentRoot';

export const PaymentRoot: typeof phone.PaymentRoot = ({ children }) => children;
