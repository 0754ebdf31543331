import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { TextAnswer } from '@/features/sell/wizard/fields/TextAnswer';
import { Words } from '@/ui/Words';

/** Stands where other vehicles have their registration. */
export const CaravanSection = () => (
  <SectionBox title="Caravan details (manual entry)">
    <Words kind="note">
      Enter what you know and set your own price. Add dimensions, berths, equipment and damage in the
      description and photos. No registration, VIN or mileage is required.
    </Words>
    <TextAnswer
      name="vin"
      label="VIN / CRiS (optional)"
      placeholder="17 characters, if known"
      autoCapitalize="characters"
    />
  </SectionBox>
);

export const CaravanIdentitySection = () => (
  <SectionBox title="Make / Model / Year">
    <TextAnswer name="make" label="CARAVAN MAKE (OPTIONAL)" placeholder="e.g. Swift, Bailey, Elddis" />
    <TextAnswer name="model" label="CARAVAN MODEL (OPTIONAL)" placeholder="e.g. Sprite, Pegasus" />
    <TextAnswer name="year" label="YEAR (OPTIONAL)" placeholder="2021" keyboardType="number-pad" />
  </SectionBox>
);

export const CaravanAppearanceSection = () => (
  <SectionBox title="Caravan appearance">
    <TextAnswer name="color" label="COLOUR (OPTIONAL)" placeholder="e.g. White" />
  </SectionBox>
);
