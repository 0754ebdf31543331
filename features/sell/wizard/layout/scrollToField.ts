import { createContext } from 'react';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';

/** Scrolls to a field of the current step. */
export const ScrollToFieldContext = createContext<(field: SellFieldName) => void>(() => {});
