/*
 * Collects the photos, damage and video links of a listing. When the photos are locked, they are
 * shown as a strip with a note, and the damage map is left out. Otherwise the vehicle type decides
 * between the damage map and a note that asks for photographs of the damage.
 */
import { Field } from '@/features/sell/wizard/fields/Field';
import { LockedNote } from '@/features/sell/wizard/fields/LockedNote';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleValues';
import { Damage3DMapper } from '@/features/sell/wizard/media/damage/Damage3DMapper';
import { PhotoGroups } from '@/features/sell/wizard/media/PhotoGroups';
import { PhotoStrip } from '@/features/sell/wizard/media/PhotoStrip';
import { PhotoTracker } from '@/features/sell/wizard/media/PhotoTracker';
import { VideoLinks } from '@/features/sell/wizard/media/VideoLinks';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

export function MediaStep() {
  // Read before the early return below, although only the unlocked layout uses it, because hooks
  // must run in the same order in every render.
  const isLeisureVehicle = useSellForm(isCaravanOrCampervan);
  if (isFieldLocked(useSellWizard(), 'images')) {
    return (
      <>
        <SectionBox title="Photos">
          <LockedNote />
          <PhotoStrip />
        </SectionBox>
        <VideoLinks />
      </>
    );
  }
  // `Field` hands the current images to its child function, which needs only their number for the
  // tracker. Video links stay available in both layouts.
  return (
    <>
      <Field name="images">{({ value }) => <PhotoTracker count={value.length} />}</Field>
      <PhotoGroups />
      {isLeisureVehicle ? (
        <AppText kind="note">
          Photograph every damaged area of your caravan or campervan and describe any known faults.
        </AppText>
      ) : (
        <SectionBox title="Damage Map — Select Damaged Areas" accent={Colors.warning}>
          <Damage3DMapper />
        </SectionBox>
      )}
      <VideoLinks />
    </>
  );
}
