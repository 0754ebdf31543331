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
  /** What the registers have filled in, and for which vehicle. */
  const [filled, setFilled] = useState<{ vrm: string; answers: WarrantyForm }>({ vrm: '', answers: {} });
  // The person goes on typing while the registers answer.
  const typedVrm = useRef('');
  useEffect(() => {
    typedVrm.current = plainVrm(form.values.vrm);
  });

  function find() {
    const vrm = plainVrm(form.values.vrm);
    if (!/^[A-Z0-9]{2,8}$/.test(vrm)) return tell('Enter the vehicle registration first.');
    if (vrm !== filled.vrm) {
      form.set(withoutFilled(form.values, filled.answers));
      setFilled({ vrm, answers: {} });
    }
    form.set({ detailsConfirmed: false });
    void run(async () => {
      const found = await lookUpVehicle(vrm).catch(() => null);
      setNote(found ? LOADED : UNAVAILABLE);
      if (!found || typedVrm.current !== vrm) return;
      const answers = foundAnswers(found);
      setFilled({ vrm, answers });
      form.set({ ...answers, vrm, detailsConfirmed: false });
    });
  }

  return { busy, note, find };
}
