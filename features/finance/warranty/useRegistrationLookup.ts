import { useEffect, useRef, useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { lookUpVehicle } from '@/data/listings/vehicleLookup';
import { normalizeVrm } from '@/data/listings/vehicleName';
import type { WarrantyFormState } from './useWarrantyForm';
import type { WarrantyForm } from './warrantyFields';
import { clearPrefilled, toVehicleAnswers } from './warrantyQuote';

const LOADED =
  'Vehicle details loaded. Check every field against your documents and enter the current mileage. Missing details can be entered manually.';
const UNAVAILABLE =
  'Official vehicle lookup is unavailable. Enter the details manually from your vehicle documents.';

/** Fills in the form from the DVLA and MOT records. `notify` is called with an error if the registration is invalid. */
export function useRegistrationLookup(form: WarrantyFormState, notify: (error: string) => void) {
  const { busy, run } = useAction();
  const [note, setNote] = useState('');
  const [lookupResult, setLookupResult] = useState<{ vrm: string; answers: WarrantyForm }>();
  /** The values that the listing or a lookup has filled in. */
  const prefilled = lookupResult ?? {
    vrm: normalizeVrm(form.listingAnswers.vrm),
    answers: form.listingAnswers,
  };
  // The user may change the registration during the lookup.
  const typedVrm = useRef('');
  useEffect(() => {
    typedVrm.current = normalizeVrm(form.values.vrm);
  });

  function find() {
    const vrm = normalizeVrm(form.values.vrm);
    if (!/^[A-Z0-9]{2,8}$/.test(vrm)) return notify('Enter the vehicle registration first.');
    // If the listing has no registration, assume that the typed registration belongs to its vehicle.
    const isOtherVehicle = prefilled.vrm !== '' && vrm !== prefilled.vrm;
    if (isOtherVehicle) {
      form.set(clearPrefilled(form.values, prefilled.answers));
      setLookupResult({ vrm, answers: {} });
      setNote('');
    }
    form.set({ detailsConfirmed: false });
    void run(async () => {
      const vehicle = await lookUpVehicle(vrm).catch(() => null);
      if (typedVrm.current !== vrm) return;
      setNote(vehicle ? LOADED : UNAVAILABLE);
      if (!vehicle) return;
      const answers = toVehicleAnswers(vehicle);
      setLookupResult({ vrm, answers: isOtherVehicle ? answers : { ...prefilled.answers, ...answers } });
      form.set({ ...answers, vrm, detailsConfirmed: false });
    });
  }

  return { busy, note, find };
}
