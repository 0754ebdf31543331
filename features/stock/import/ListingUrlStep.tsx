/*
 * Forms the first step of importing a listing: the user enters a URL and the step answers with a
 * preview. Text and validation live in the form, and the request's progress and error live in the
 * action beside it. While the request runs, the same busy flag goes to the form lock and the
 * button's loading state.
 */
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { type ListingImportPreview, previewImport } from '@/data/listings/listingsApi';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLockContext } from '@/ui/formLock';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { TaskStep } from '@/ui/TaskSheet';
import { TextField } from '@/ui/TextField';
import { IMPORT_PLATFORMS, listingUrlError } from './importPreview';

interface ListingUrlStepProps {
  /**
   * ImportListingModal keeps this value, because the step unmounts once a preview exists. Going
   * back from the review mounts it again with the URL filled in.
   */
  url: string;
  onChange: (url: string) => void;
  /**
   * Receiving the preview makes the modal move on to the review, so this is called after the
   * request has succeeded.
   */
  onFound: (preview: ListingImportPreview) => void;
}

export function ListingUrlStep({ url, onChange, onFound }: ListingUrlStepProps) {
  const fetching = useAction({
    fallbackMessage: 'Could not fetch listing details. Check the URL and try again.',
  });
  const form = useForm({
    initialValues: { url },
    rules: { url: listingUrlError },
    // An edit clears the message of a failed request, which no longer describes the text in the
    // field.
    onChange: () => fetching.setError(null),
  });
  const input = form.values.url;

  function fetchDetails() {
    // Submitting from the keyboard does not pass through the button's disabled check, so
    // validation has to happen here.
    if (!form.validate()) return;
    // Has to run before the preview replaces this step, or the typed URL would be gone on return.
    onChange(input);
    // Trims for the request alone; the form and the modal keep the text as typed.
    void fetching.run(async () => onFound(await previewImport(input.trim())));
  }

  return (
    <TaskStep>
      <View style={styles.platforms}>
        {Object.values(IMPORT_PLATFORMS).map(({ label, tone }) => (
          <Badge key={label} tone={tone}>
            {label}
          </Badge>
        ))}
      </View>
      <FormLockContext value={fetching.busy}>
        <TextField
          label="Listing URL"
          icon="link-outline"
          placeholder="https://www.autotrader.co.uk/car-details/..."
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          inputMode="url"
          {...form.getFieldProps('url')}
          returnKeyType="go"
          onSubmitEditing={fetchDetails}
          trailing={
            input ? (
              <IconButton
                accessibilityLabel="Clear"
                onPress={() => form.set({ url: '' })}
                icon={<Ionicons name="close-circle" size={18} color={Colors.textMuted} />}
              />
            ) : undefined
          }
        />
      </FormLockContext>
      {fetching.error ? <ErrorBanner message={fetching.error} /> : null}
      <Button
        fullWidth
        label="Fetch Details"
        loading={fetching.busy}
        disabled={!input.trim()}
        onPress={fetchDetails}
      />
    </TaskStep>
  );
}

const styles = StyleSheet.create({ platforms: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
