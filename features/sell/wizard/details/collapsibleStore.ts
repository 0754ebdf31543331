import { createStore } from 'zustand/vanilla';
import { getFieldError, getVisibleFieldError } from '@/features/sell/wizard/fieldErrors';
import type { SellFieldName } from '@/features/sell/wizard/form/sellForm';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';

/** The fields whose errors open each collapsible section of the details step. */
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

  /**
   * Opens the sections with missing or invalid fields, and closes the others. If `registers` or `extra` is
   * open, it stays open.
   */
  function openIncomplete() {
    const incomplete = findCollapsibles((field) => getFieldError(wizard, field) !== null);
    const optionalOpen = [...store.getState().open].filter(
      (name) => name === 'registers' || name === 'extra',
    );
    store.setState({ open: new Set([...optionalOpen, ...incomplete]) });
  }

  /**
   * Opens the sections with a visible error. Fields in closed sections aren't mounted, so `WizardLayout`
   * couldn't scroll to them.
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
