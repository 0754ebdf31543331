/*
 * Provides the three folded groups for a vehicle's identity, body and technical data. Each group
 * passes `CollapsibleBox` a summary built from the form, with a common fallback text for when
 * nothing is known yet. The vehicle type in the form decides which body options are offered and
 * whether doors and seats are asked for, so changing it changes these groups as well.
 */
import { formatCount, joinFacts } from '@/core/formats';
import { CAR_MAKES, getModelsForMake } from '@/data/listings/catalogue/carModels';
import { vehicleName } from '@/data/listings/vehicleName';
import { ChipsField } from '@/features/sell/wizard/fields/ChipsField';
import { Field } from '@/features/sell/wizard/fields/Field';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { PickerField } from '@/features/sell/wizard/fields/PickerField';
import { parseNumber } from '@/features/sell/wizard/form/fieldKinds';
import { SELL_FIELDS } from '@/features/sell/wizard/form/fieldTable';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import {
  SELL_CAR_BODY_OPTIONS,
  SELL_FUEL_OPTIONS,
  SELL_HGV_BODY_OPTIONS,
  SELL_TRANSMISSION_OPTIONS,
  type SellOption,
} from '@/features/sell/wizard/form/sellOptions';
import { isCaravanOrCampervan } from '@/features/sell/wizard/form/vehicleValues';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { ChoiceChips } from '@/ui/ChoiceChips';
import { CollapsibleBox } from './CollapsibleBox';
import { FieldRow } from './FieldRow';

/**
 * Summary of a group whose own summary comes out empty.
 */
const NOT_LOADED_TEXT = 'Will be filled in from your registration';

/**
 * Falls back to the stored value if no option matches, so an unexpected value stays visible in the
 * summary. An empty value without a matching option stays empty.
 */
const getOptionLabel = (options: readonly SellOption[], value: string) =>
  options.find(({ v }) => v === value)?.l ?? value;

/**
 * Make, model and year. The make's `onChange` is placed after `{...field}` in order to replace the
 * field's own handler: it also empties the model, which would otherwise remain from the previous
 * make. For example, changing BMW with model M4 to another make leaves the model blank. Keep that
 * order of props.
 */
export function IdentitySection() {
  const wizard = useSellWizard();
  // Determines the list of models. Without a make, the model field shows a hint to pick one first.
  const make = useSellForm((form) => form.make);
  return (
    <CollapsibleBox
      name="identity"
      title="Make / Model / Year"
      getSummary={(form) => vehicleName(form) || NOT_LOADED_TEXT}
    >
      <Field name="make">
        {(field) => (
          <PickerField
            required
            label="MAKE"
            placeholder="e.g. BMW"
            options={CAR_MAKES}
            maxLength={SELL_FIELDS.make.maxLength}
            {...field}
            onChange={(chosen) => wizard.change({ make: chosen, model: '' })}
          />
        )}
      </Field>
      <Field name="model">
        {(field) => (
          <PickerField
            required
            label="MODEL"
            placeholder="e.g. M4"
            hint={make ? undefined : 'Pick a Make first for a model list'}
            options={getModelsForMake(make)}
            maxLength={SELL_FIELDS.model.maxLength}
            {...field}
          />
        )}
      </Field>
      <FormTextField required name="year" label="YEAR" placeholder="2021" keyboardType="number-pad" />
    </CollapsibleBox>
  );
}

/** Not for motorcycles. For caravans and campervans, the body type is chosen in `VehicleTypeSection`. */
export function BodySection() {
  // Returns one of two constant arrays, so the selected reference stays the same between renders.
  // Any type other than HGV gets the car options.
  const options = useSellForm(({ vehicleType }) =>
    vehicleType === 'HGV' ? SELL_HGV_BODY_OPTIONS : SELL_CAR_BODY_OPTIONS,
  );
  // Both hooks have to run before the early return below. A car with the body type `CAMPERVAN`
  // counts as a campervan, so this group disappears for it. For the same reason, the chips leave
  // out such body types: choosing one here would make the group vanish under the seller's finger.
  const hasBodyType = useSellForm((form) => form.vehicleType !== 'MOTORCYCLE' && !isCaravanOrCampervan(form));
  if (!hasBodyType) return null;
  return (
    <CollapsibleBox
      name="body"
      title="Body Type *"
      getSummary={({ bodyType }) => (bodyType ? getOptionLabel(options, bodyType) : NOT_LOADED_TEXT)}
    >
      <Field name="bodyType">
        {({ value, onChange, error }) => (
          <>
            <ChoiceChips
              label="Body type"
              options={options
                .filter(({ v }) => !isCaravanOrCampervan({ bodyType: v }))
                .map(({ v, l, icon }) => ({ value: v, label: l, icon }))}
              chosen={value}
              onPress={onChange}
            />
            {error ? <AppText kind="error">{error}</AppText> : null}
          </>
        )}
      </Field>
    </CollapsibleBox>
  );
}

/** "Blue · Diesel · Manual · 1,968 cc · 5 doors · 5 seats" */
function getSpecsSummary(form: SellForm): string {
  // The amounts are strings as typed, and are parsed only for this summary.
  const { color, fuelType, transmission, engineSize, bhp, doors, seats, vehicleType } = form;
  // Blank input and zero both give an empty string, so the summary never says "0 bhp". An engine
  // size of "1968" becomes "1,968 cc".
  const formatAmount = (input: string, unit: string) => {
    const number = parseNumber(input);
    return number ? `${formatCount(number)} ${unit}` : '';
  };
  // The order here is the order in the summary. Motorcycles skip doors and seats even if the form
  // still holds values for them, to match the fields that `TechnicalSection` shows.
  const facts = [
    color,
    getOptionLabel(SELL_FUEL_OPTIONS, fuelType),
    getOptionLabel(SELL_TRANSMISSION_OPTIONS, transmission),
    formatAmount(engineSize, 'cc'),
    formatAmount(bhp, 'bhp'),
    ...(vehicleType === 'MOTORCYCLE' ? [] : [formatAmount(doors, 'doors'), formatAmount(seats, 'seats')]),
  ];
  // Has to be empty when no fact is known, since the caller then falls back to `NOT_LOADED_TEXT`.
  return joinFacts(facts);
}

export function TechnicalSection() {
  // Hides doors and seats for motorcycles. Their values are not cleared here.
  const hasDoors = useSellForm(({ vehicleType }) => vehicleType !== 'MOTORCYCLE');
  return (
    <CollapsibleBox
      name="technical"
      title="Technical Specs"
      getSummary={(form) => getSpecsSummary(form) || NOT_LOADED_TEXT}
    >
      <ChipsField required name="fuelType" label="FUEL TYPE" options={SELL_FUEL_OPTIONS} />
      <ChipsField required name="transmission" label="TRANSMISSION" options={SELL_TRANSMISSION_OPTIONS} />
      <FormTextField name="color" label="COLOUR" placeholder="e.g. Silver" />
      <FieldRow>
        <FormTextField
          name="engineSize"
          label="ENGINE SIZE (CC)"
          placeholder="e.g. 1998"
          keyboardType="number-pad"
        />
        <FormTextField name="bhp" label="BHP" placeholder="e.g. 503" keyboardType="number-pad" />
      </FieldRow>
      {hasDoors ? (
        <FieldRow>
          <FormTextField required name="doors" label="DOORS" placeholder="e.g. 4" keyboardType="number-pad" />
          <FormTextField required name="seats" label="SEATS" placeholder="e.g. 5" keyboardType="number-pad" />
        </FieldRow>
      ) : null}
    </CollapsibleBox>
  );
}
