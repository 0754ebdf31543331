import { Field } from '@/features/sell/wizard/fields/Field';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { SettledNote } from '@/features/sell/wizard/fields/SettledNote';
import { isSettled } from '@/features/sell/wizard/form/settled';
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleWords';
import { Damage3DMapper } from '@/features/sell/wizard/media/damage/Damage3DMapper';
import { PhotoGroups } from '@/features/sell/wizard/media/PhotoGroups';
import { PhotoStrip } from '@/features/sell/wizard/media/PhotoStrip';
import { PhotoTracker } from '@/features/sell/wizard/media/PhotoTracker';
import { VideoLinks } from '@/features/sell/wizard/media/VideoLinks';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

/** What buyers see of the vehicle. */
export function MediaStep() {
  const isLeisureVehicle = useSellForm(isCaravanOrCampervan);
  if (isSettled(useSellWizard(), 'images')) {
    return (
      <>
        <SectionBox title="Photos">
          <SettledNote />
          <PhotoStrip />
        </SectionBox>
        <VideoLinks />
      </>
    );
  }
  return (
    <>
      <Field name="images">{({ value }) => <PhotoTracker count={value.length} />}</Field>
      <PhotoGroups />
      {isLeisureVehicle ? (
        <Words kind="note">
          Photograph every damaged area of your caravan or campervan and describe any known faults.
        </Words>
      ) : (
        <SectionBox title="Damage Map — Select Damaged Areas" accent={Colors.warning}>
          <Damage3DMapper />
        </SectionBox>
      )}
      <VideoLinks />
    </>
  );
}
