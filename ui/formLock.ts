import { createContext } from 'react';

/** Whether the form is being sent: what is changed in it now would be lost. */
export const FormLockContext = createContext(false);
