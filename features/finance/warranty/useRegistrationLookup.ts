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

/** Fills in the vehicle from the official registers. `tell` says what is missing for that. */
export function useRegistrationLookup(form: WarrantyFormState, notify: (error: string) => void) {
  const { busy, run } = useAction();
  const [note, setNote] = useState('');
  /** What the registers have filled in, and for which vehicle. Before them it was the advert. */
  const [found, setFound] = useState<{ vrm: string; answers: WarrantyForm }>();
  const filled = found ?? { vrm: normalizeVrm(form.advertised.vrm), answers: form.advertised };
  // The person goes on typing while the registers answer.
  const typedVrm = useRef('');
  useEffect(() => {
    typedVrm.current = normalizeVrm(form.values.vrm);
  });

  function find() {
    const vrm = normalizeVrm(form.values.vrm);
    if (!/^[A-Z0-9]{2,8}$/.test(vrm)) return notify('Enter the vehicle registration first.');
    // An advert without a registration is taken to be about this vehicle.
    const isOther = filled.vrm !== '' && vrm !== filled.vrm;
    if (isOther) {
      form.set(clearPrefilled(form.values, filled.answers));
      setFound({ vrm, answers: {} });
      setNote('');
    }
    form.set({ detailsConfirmed: false });
    void run(async () => {
      const vehicle = await lookUpVehicle(vrm).catch(() => null);
      if (typedVrm.current !== vrm) return;
      setNote(vehicle ? LOADED : UNAVAILABLE);
      if (!vehicle) return;
      const answers = toVehicleAnswers(vehicle);
      setFound({ vrm, answers: isOther ? answers : { ...filled.answers, ...answers } });
      form.set({ ...answers, vrm, detailsConfirmed: false });
    });
  }

  return { busy, note, find };
}
