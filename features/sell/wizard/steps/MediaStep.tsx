import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';
import { Field } from '../fields/Field';
import { SectionBox } from '../fields/SectionBox';
import { isCaravanOrCampervan } from '../form/vehicleWords';
import { Damage3DMapper } from '../media/damage/Damage3DMapper';
import { PhotoGroups } from '../media/PhotoGroups';
import { PhotoTracker } from '../media/PhotoTracker';
import { VideoLinks } from '../media/VideoLinks';
import { useSellForm } from '../useSellWizard';

/** What buyers see of the vehicle. */
export function MediaStep() {
  const isLeisureVehicle = useSellForm(isCaravanOrCampervan);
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
