/*
 * Lets the seller offer delivery and, if they do, enter a maximum radius and a price per mile. The
 * switch writes `deliveryAvailable` through `Field`, and the component reads the same answer back
 * from the form to decide whether to show the other inputs.
 */
import { Field } from '@/features/sell/wizard/fields/Field';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { SwitchRow } from '@/ui/SwitchRow';

export function DeliverySection() {
  // Switching delivery off removes the radius and price inputs from the screen, but this component
  // doesn't reset their answers. Code that reads those answers should therefore check
  // `deliveryAvailable` too.
  const isOffered = useSellForm((form) => form.deliveryAvailable);
  return (
    <SectionBox title="Delivery">
      <Field name="deliveryAvailable">
        {({ value, onChange }) => (
          <SwitchRow
            label="OFFER DELIVERY"
            note="Buyers can request delivery to their address"
            value={value}
            onChange={onChange}
          />
        )}
      </Field>
      {isOffered ? (
        <>
          <FormTextField
            name="deliveryMaxMiles"
            label="MAX DELIVERY RADIUS (MILES)"
            placeholder="e.g. 50"
            keyboardType="number-pad"
          />
          <FormTextField
            name="deliveryPricePerMile"
            label="YOUR DELIVERY PRICE PER MILE (£)"
            placeholder="e.g. 2.00"
            keyboardType="decimal-pad"
          />
          <AppText kind="note">
            Set your own delivery price per mile and maximum distance. The buyer and seller agree any delivery
            cost directly before collection; Velostra does not set a fixed delivery fee.
          </AppText>
        </>
      ) : null}
    </SectionBox>
  );
}
