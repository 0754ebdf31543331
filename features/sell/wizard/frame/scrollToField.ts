import { createContext } from 'react';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';

/** Brings a field of the step that is open into view. */
export const ScrollToField = createContext<(field: SellFieldName) => void>(() => {});
