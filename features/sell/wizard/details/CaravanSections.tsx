/*
 * Provides the caravan variants of the vehicle detail sections, built from plain form text fields.
 * None of the fields is marked required, in line with the note that tells sellers to enter what
 * they know.
 */
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { AppText } from '@/ui/AppText';

/**
 * The VIN field writes to the same "vin" form value that DvlaDetailsSection edits for other
 * details.
 */
export const CaravanSection = () => (
  <SectionBox title="Caravan details (manual entry)">
    <AppText kind="note">
      Enter what you know and set your own price. Add dimensions, berths, equipment and damage in the
      description and photos. No registration, VIN or mileage is required.
    </AppText>
    <FormTextField
      name="vin"
      label="VIN / CRiS (optional)"
      placeholder="17 characters, if known"
      autoCapitalize="characters"
    />
  </SectionBox>
);

/**
 * The year is kept as typed text; the number pad only changes the keyboard.
 */
export const CaravanIdentitySection = () => (
  <SectionBox title="Make / Model / Year">
    <FormTextField name="make" label="CARAVAN MAKE (OPTIONAL)" placeholder="e.g. Swift, Bailey, Elddis" />
    <FormTextField name="model" label="CARAVAN MODEL (OPTIONAL)" placeholder="e.g. Sprite, Pegasus" />
    <FormTextField name="year" label="YEAR (OPTIONAL)" placeholder="2021" keyboardType="number-pad" />
  </SectionBox>
);

/**
 * Uses the American spelling "color" as the form key and the British one in the label.
 */
export const CaravanAppearanceSection = () => (
  <SectionBox title="Caravan appearance">
    <FormTextField name="color" label="COLOUR (OPTIONAL)" placeholder="e.g. White" />
  </SectionBox>
);
