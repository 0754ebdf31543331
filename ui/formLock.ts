import { createContext } from 'react';

/** Whether the surrounding form is being sent. Its controls are then disabled, because changes would be lost. */
export const FormLockContext = createContext(false);
