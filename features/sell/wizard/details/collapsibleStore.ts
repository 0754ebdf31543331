import { createStore } from 'zustand/vanilla';
import { getFieldError, getVisibleFieldError } from '@/features/sell/wizard/fieldErrors';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';

/** The blocks of the step that stay closed while there is nothing to do in them, with their fields. */
const folds = {
  identity: ['make', 'model', 'year'],
  body: ['bodyType'],
  technical: ['color', 'fuelType', 'transmission', 'engineSize', 'bhp', 'doors', 'seats'],
  registers: ['vin'],
  extra: ['zeroTo60Mph', 'topSpeedMph', 'torqueNm', 'combinedMpg', 'extraUrbanMpg', 'co2Emissions'],
} satisfies Record<string, SellFieldName[]>;

export type CollapsibleName = keyof typeof folds;

const foldsWith = (isConcerned: (field: SellFieldName) => boolean): CollapsibleName[] =>
  (Object.keys(folds) as CollapsibleName[]).filter((name) => folds[name].some(isConcerned));

export function createCollapsibleStore(wizard: SellWizard) {
  const store = createStore(() => ({ open: new Set<CollapsibleName>() }));

  const open = (names: CollapsibleName[]) =>
    store.setState((before) => ({ open: new Set([...before.open, ...names]) }));

  const toggle = (name: CollapsibleName) =>
    store.setState(({ open: before }) => {
      const after = new Set(before);
      if (!after.delete(name)) after.add(name);
      return { open: after };
    });

  /** Opens what the registers have left for the seller to fill in, and closes what they know. */
  function openIncomplete() {
    const incomplete = foldsWith((field) => getFieldError(wizard, field) !== null);
    const further = [...store.getState().open].filter((name) => name === 'registers' || name === 'extra');
    store.setState({ open: new Set([...further, ...incomplete]) });
  }

  /** A fault that may be shown is shown, and a notice finds the field to which it leads. */
  const openWrong = () => open(foldsWith((field) => getVisibleFieldError(wizard, field) !== null));

  wizard.subscribe((now, before) => {
    const isChecked =
      now.touchedFields !== before.touchedFields || now.missingFieldNotice !== before.missingFieldNotice;
    if (isChecked) openWrong();
  });
  openWrong();
  if (wizard.getForm().make) openIncomplete();

  return { ...store, toggle, openIncomplete };
}
