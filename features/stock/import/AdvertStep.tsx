/*
 * Takes an advert's address from the user and turns it into a preview for the caller. The form
 * holds the text and its validation, while a separate action holds the busy state and the error of
 * the request. The keyboard's go key and the button both start fetchDetails, which validates,
 * reports the address and then requests the preview.
 */
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { type ListingImportPreview, previewImport } from '@/data/listings/listingsApi';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLock } from '@/ui/formLock';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { TaskPart } from '@/ui/TaskSheet';
import { TextField } from '@/ui/TextField';
import { advertFault, IMPORT_PLATFORMS } from './importPreview';

interface AdvertStepProps {
  /**
   * Serves as the form's start value. Edits are reported back when a fetch begins, not on each
   * keystroke.
   */
  address: string;
  onChange: (address: string) => void;
  onFound: (preview: ListingImportPreview) => void;
}

/** Asks for the address of an advert, and has the marketplace read it. */
export function AdvertStep({ address, onChange, onFound }: AdvertStepProps) {
  const fetching = useAction({
    failure: 'Could not fetch listing details. Check the URL and try again.',
  });
  const form = useForm({
    start: { address },
    rules: { address: advertFault },
    // Removes the error of the last request as soon as the text changes, since it belonged to the
    // earlier address.
    onChange: () => fetching.setError(null),
  });
  // Untrimmed on purpose of display: three spaces still show the clear button, while the fetch
  // button, which tests the trimmed text, stays disabled.
  const typed = form.values.address;

  function fetchDetails() {
    if (!form.check()) return;
    // Reports the address before the request starts, so the caller has it even if the request
    // fails.
    onChange(typed);
    // The request gets the address without outer spaces. If it rejects, onFound is not reached and
    // the user stays on this step with the error banner.
    void fetching.run(async () => onFound(await previewImport(typed.trim())));
  }

  return (
    <TaskPart>
      <View style={styles.platforms}>
        {Object.values(IMPORT_PLATFORMS).map(({ label, tone }) => (
          <Badge key={label} tone={tone}>
            {label}
          </Badge>
        ))}
      </View>
      <FormLock value={fetching.busy}>
        <TextField
          label="Advert address"
          icon="link-outline"
          placeholder="https://www.autotrader.co.uk/car-details/..."
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          inputMode="url"
          {...form.text('address')}
          returnKeyType="go"
          onSubmitEditing={fetchDetails}
          trailing={
            typed ? (
              <IconButton
                accessibilityLabel="Clear"
                onPress={() => form.set({ address: '' })}
                icon={<Ionicons name="close-circle" size={18} color={Colors.textMuted} />}
              />
            ) : undefined
          }
        />
      </FormLock>
      {fetching.error ? <ErrorBanner message={fetching.error} /> : null}
      <Button
        fullWidth
        label="Fetch Details"
        loading={fetching.busy}
        disabled={!typed.trim()}
        onPress={fetchDetails}
      />
    </TaskPart>
  );
}

const styles = StyleSheet.create({ platforms: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
