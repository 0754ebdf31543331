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
      const { location } = wizard.getForm();
      const { place, trouble } = await detectLocation();
      if (trouble) void alert(trouble);
      // What has been typed meanwhile counts.
      else if (wizard.getForm().location === location) wizard.change({ location: place });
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
