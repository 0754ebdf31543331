import { createStore } from 'zustand/vanilla';
import { getFieldError, getVisibleFieldError } from '@/features/sell/wizard/fieldErrors';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';

/** The collapsible sections of the details step. An error in one of these fields opens its section. */
const collapsibleFields = {
  identity: ['make', 'model', 'year'],
  body: ['bodyType'],
  technical: ['color', 'fuelType', 'transmission', 'engineSize', 'bhp', 'doors', 'seats'],
  registers: ['vin'],
  extra: ['zeroTo60Mph', 'topSpeedMph', 'torqueNm', 'combinedMpg', 'extraUrbanMpg', 'co2Emissions'],
} satisfies Record<string, SellFieldName[]>;

export type CollapsibleName = keyof typeof collapsibleFields;

const findCollapsibles = (matches: (field: SellFieldName) => boolean): CollapsibleName[] =>
  (Object.keys(collapsibleFields) as CollapsibleName[]).filter((name) =>
    collapsibleFields[name].some(matches),
  );

export function createCollapsibleStore(wizard: SellWizard) {
  const store = createStore(() => ({ open: new Set<CollapsibleName>() }));

  const open = (names: CollapsibleName[]) =>
    store.setState((state) => ({ open: new Set([...state.open, ...names]) }));

  const toggle = (name: CollapsibleName) =>
    store.setState((state) => {
      const next = new Set(state.open);
      if (!next.delete(name)) next.add(name);
      return { open: next };
    });

  /** Opens sections with missing or invalid fields, and closes the others, except the optional ones. */
  function openIncomplete() {
    const incomplete = findCollapsibles((field) => getFieldError(wizard, field) !== null);
    const optionalOpen = [...store.getState().open].filter(
      (name) => name === 'registers' || name === 'extra',
    );
    store.setState({ open: new Set([...optionalOpen, ...incomplete]) });
  }

  /**
   * Fields in closed sections aren't mounted. Open the section, so that the error shows and the notice can
   * scroll to it.
   */
  const openInvalid = () => open(findCollapsibles((field) => getVisibleFieldError(wizard, field) !== null));

  wizard.subscribe((state, previous) => {
    const isChecked =
      state.touchedFields !== previous.touchedFields ||
      state.missingFieldNotice !== previous.missingFieldNotice;
    if (isChecked) openInvalid();
  });
  openInvalid();
  if (wizard.getForm().make) openIncomplete();

  return { ...store, toggle, openIncomplete };
}
