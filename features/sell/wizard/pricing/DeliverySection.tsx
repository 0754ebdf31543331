import { Field } from '@/features/sell/wizard/fields/Field';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { TextAnswer } from '@/features/sell/wizard/fields/TextAnswer';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { SwitchRow } from '@/ui/SwitchRow';
import { Words } from '@/ui/Words';

export function DeliverySection() {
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
          <TextAnswer
            name="deliveryMaxMiles"
            label="MAX DELIVERY RADIUS (MILES)"
            placeholder="e.g. 50"
            keyboardType="number-pad"
          />
          <TextAnswer
            name="deliveryPricePerMile"
            label="YOUR DELIVERY PRICE PER MILE (£)"
            placeholder="e.g. 2.00"
            keyboardType="decimal-pad"
          />
          <Words kind="note">
            Set your own delivery price per mile and maximum distance. The buyer and seller agree any delivery
            cost directly before collection; Velostra does not set a fixed delivery fee.
          </Words>
        </>
      ) : null}
    </SectionBox>
  );
}
