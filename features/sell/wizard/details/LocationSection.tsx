/*
 * Lets the seller type a location or have it detected. The detection runs through `useAction`,
 * whose `busy` flag disables the button and changes its label meanwhile.
 */
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { alert } from '@/platform/dialog';
import { Button } from '@/ui/Button';
import { detectLocation } from './detectLocation';

export function LocationSection() {
  const wizard = useSellWizard();
  const { busy, run } = useAction();

  const handleLocateMe = () =>
    run(async () => {
      // Read before the request, for comparison afterwards: if the field says "York" and the
      // seller types "Leeds" while waiting, the two differ and the detected location is dropped.
      // The form must be read again after the `await`, as this copy is old by then.
      const { location: previousLocation } = wizard.getForm();
      const { location, error } = await detectLocation();
      if (error) void alert(error);
      // Keep a location that the seller has typed during the request.
      else if (wizard.getForm().location === previousLocation) wizard.change({ location });
    });

  return (
    <SectionBox title="Location *">
      <FormTextField required name="location" label="LOCATION" placeholder="e.g. London" />
      <Button
        size="sm"
        variant="outline"
        label={busy ? 'Locating…' : 'Use my location'}
        disabled={busy}
        style={styles.locate}
        onPress={handleLocateMe}
        icon="locate"
      />
    </SectionBox>
  );
}

const styles = StyleSheet.create({ locate: { alignSelf: 'flex-start' } });
