import { createContext } from 'react';

/** Whether the controls of the surrounding form are disabled. Set it while sending a form: changes would be lost. */
export const FormLockContext = createContext(false);
