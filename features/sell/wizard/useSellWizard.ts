import { createContext, useContext } from 'react';
import { useStore } from 'zustand';
import type { SellForm } from './form/sellForm';
import type { SellWizard, WizardState } from './sellWizard';

export const SellWizardContext = createContext<SellWizard | null>(null);

/**
 * Returns the wizard without subscribing to its state. Use `useWizardState` to display values that can change.
 */
export function useSellWizard(): SellWizard {
  const wizard = useContext(SellWizardContext);
  if (!wizard) throw new Error('useSellWizard must be used inside a SellWizardContext.');
  return wizard;
}

/**
 * Re-renders when the selected value changes. `select` must not create a new object each time, which would
 * cause an endless loop.
 */
export const useWizardState = <Value>(select: (state: WizardState) => Value): Value =>
  useStore(useSellWizard(), select);

/** Like `useWizardState`, but selects from the form's answers. */
export const useSellForm = <Value>(select: (form: SellForm) => Value): Value =>
  useWizardState(({ form }) => select(form));
