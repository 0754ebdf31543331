import { createContext, useContext } from 'react';
import { useStore } from 'zustand';
import type { SellForm } from './form/sellForm';
import type { SellWizard, WizardState } from './sellWizard';

export const SellWizardContext = createContext<SellWizard | null>(null);

/** The wizard itself, to read from and to act on. It never changes, so nothing is drawn again because of it. */
export function useSellWizard(): SellWizard {
  const wizard = useContext(SellWizardContext);
  if (!wizard) throw new Error('Only the sell wizard can show this.');
  return wizard;
}

/** Draws again when this part of the state changes. Select texts, flags and what stands in the state itself. */
export const useWizardState = <Value>(select: (state: WizardState) => Value): Value =>
  useStore(useSellWizard(), select);

/** The same for the answers of the form. */
export const useSellForm = <Value>(select: (form: SellForm) => Value): Value =>
  useWizardState(({ form }) => select(form));
