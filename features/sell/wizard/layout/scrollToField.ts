import { createContext } from 'react';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';

/** Brings a field of the step that is open into view. */
export const ScrollToFieldContext = createContext<(field: SellFieldName) => void>(() => {});
