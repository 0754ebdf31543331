import { useEffect, useRef, useState } from 'react';
import { useAction } from '@/core/loading/useAction';
import { lookUpVehicle } from '@/data/listings/vehicleLookup';
import { plainVrm } from '@/data/listings/vehicleName';
import type { WarrantyFormState } from './useWarrantyForm';
import type { WarrantyForm } from './warrantyFields';
import { foundAnswers, withoutFilled } from './warrantyQuote';

const LOADED =
  'Vehicle details loaded. Check every field against your documents and enter the current mileage. Missing details can be entered manually.';
const UNAVAILABLE =
  'Official vehicle lookup is unavailable. Enter the details manually from your vehicle documents.';

/** Fills in the vehicle from the official registers. `tell` says what is missing for that. */
export function useRegistrationLookup(form: WarrantyFormState, tell: (fault: string) => void) {
  const { busy, run } = useAction();
  const [note, setNote] = useState('');
  /** What the registers have filled in, and for which vehicle. Before them it was the advert. */
  const [found, setFound] = useState<{ vrm: string; answers: WarrantyForm }>();
  const filled = found ?? { vrm: plainVrm(form.advertised.vrm), answers: form.advertised };
  // The person goes on typing while the registers answer.
  const typedVrm = useRef('');
  useEffect(() => {
    typedVrm.current = plainVrm(form.values.vrm);
  });

  function find() {
    const vrm = plainVrm(form.values.vrm);
    if (!/^[A-Z0-9]{2,8}$/.test(vrm)) return tell('Enter the vehicle registration first.');
    // An advert without a registration is taken to be about this vehicle.
    const isOther = filled.vrm !== '' && vrm !== filled.vrm;
    if (isOther) {
      form.set(withoutFilled(form.values, filled.answers));
      setFound({ vrm, answers: {} });
      setNote('');
    }
    form.set({ detailsConfirmed: false });
    void run(async () => {
      const vehicle = await lookUpVehicle(vrm).catch(() => null);
      if (typedVrm.current !== vrm) return;
      setNote(vehicle ? LOADED : UNAVAILABLE);
      if (!vehicle) return;
      const answers = foundAnswers(vehicle);
      setFound({ vrm, answers: isOther ? answers : { ...filled.answers, ...answers } });
      form.set({ ...answers, vrm, detailsConfirmed: false });
    });
  }

  return { busy, note, find };
}
