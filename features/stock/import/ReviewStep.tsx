/*
 * Shows what was read from a listing's URL and lets the user correct the title, price and
 * registration before a draft is created. The preview fills the form once. `save` validates it,
 * sends the URL with the confirmed fields and passes the new listing's id to `onSaved`. While the
 * request runs, `saving.busy` locks the fields and the way back.
 */
import { StyleSheet, View } from 'react-native';
import { parseAmount } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { useForm } from '@/core/loading/useForm';
import { importFromUrl, type ListingImportPreview } from '@/data/listings/listingsApi';
import { PhotoRow } from '@/features/stock/PhotoRow';
import { haptics } from '@/platform/haptics';
import { AmountField } from '@/ui/AmountField';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { FormLockContext } from '@/ui/formLock';
import { TaskStep } from '@/ui/TaskSheet';
import { TextField } from '@/ui/TextField';
import { IMPORT_PLATFORMS, importedSpecs } from './importPreview';

interface ReviewStepProps {
  preview: ListingImportPreview;
  onBack: () => void;
  onSaved: (listingId: string) => void;
}

export function ReviewStep({ preview, onBack, onSaved }: ReviewStepProps) {
  const { originalUrl, images, title, price, vrm } = preview;
  // A missing or unlisted platform gives `undefined`, and the badge is then left out.
  const platform = IMPORT_PLATFORMS[preview.platform ?? ''];
  // The limit only affects the display. `save` sends the URL and not the photos.
  const photos = images?.slice(0, 5) ?? [];
  const specs = importedSpecs(preview);
  const saving = useAction({ fallbackMessage: 'Could not save listing. Please try again.' });
  // The price is rounded to whole pounds: 12499.5 becomes "12500". A missing price or 0 leaves the
  // field empty, so that the user has to enter one.
  const form = useForm({
    initialValues: {
      title: title ?? '',
      price: price ? `${Math.round(price)}` : '',
      vrm: vrm?.toUpperCase() ?? '',
    },
    rules: {
      // An amount of 0 is refused too, as it is falsy.
      price: (input) => (parseAmount(input) ? null : 'Enter a valid asking price.'),
      // Spaces alone count as empty. The title has no rule because it may be left blank.
      vrm: (input) => (input.trim() ? null : 'Vehicle registration (VRM) is required.'),
    },
    order: ['title', 'price', 'vrm'],
    // Any edit removes the error of the last attempt, which no longer applies to the changed
    // values.
    onChange: () => saving.setError(null),
  });

  // Runs from the button and from the keyboard's submit key in the registration field.
  function save() {
    if (!form.validate()) return;
    const values = form.values;
    void saving.run(async () => {
      // The specs shown above the form aren't part of the request. Validation has already refused
      // a price of 0 or `null`, so the fallback to 0 only satisfies the type. A blank title is
      // passed as `undefined` instead of an empty string.
      const { id } = await importFromUrl({
        url: originalUrl,
        price: parseAmount(values.price) ?? 0,
        vrm: values.vrm.trim(),
        title: values.title.trim() || undefined,
      });
      // Reached only after the draft exists. A failed request skips both calls and keeps the form
      // open with its values.
      haptics.success();
      onSaved(id);
    });
  }

  return (
    <TaskStep
      footer={
        <>
          {saving.error ? <ErrorBanner message={saving.error} /> : null}
          <Button
            fullWidth
            label="Save as Draft"
            loading={saving.busy}
            icon="arrow-forward"
            iconPosition="right"
            onPress={save}
          />
          <Button fullWidth variant="ghost" label="← Change URL" disabled={saving.busy} onPress={onBack} />
        </>
      }
    >
      {platform ? <Badge tone={platform.tone}>{`Imported from ${platform.label}`}</Badge> : null}
      {photos.length > 0 ? <PhotoRow images={photos} /> : null}
      {specs.length > 0 ? (
        <View style={styles.section}>
          <AppText kind="sectionCapitals">SCRAPED SPECS</AppText>
          <View style={styles.specs}>
            {specs.map(({ label, value }) => (
              <View key={label} style={styles.spec}>
                <AppText kind="fact">{label}</AppText>
                <AppText kind="rowTitle">{value}</AppText>
              </View>
            ))}
          </View>
        </View>
      ) : null}
      <View style={styles.section}>
        <AppText kind="sectionCapitals">CONFIRM DETAILS</AppText>
        <FormLockContext value={saving.busy}>
          <TextField
            label="TITLE"
            placeholder="e.g. BMW M4 Competition 2021"
            maxLength={200}
            {...form.getFieldProps('title')}
          />
          <AmountField label="ASKING PRICE (£) *" {...form.getFieldProps('price')} />
          <TextField
            label="REGISTRATION (VRM) *"
            placeholder="e.g. AB12 CDE"
            autoCapitalize="characters"
            autoCorrect={false}
            autoComplete="off"
            maxLength={12}
            {...form.getFieldProps('vrm')}
            onChangeText={(text) => form.set({ vrm: text.toUpperCase() })}
            onSubmitEditing={save}
          />
        </FormLockContext>
      </View>
    </TaskStep>
  );
}

/**
 * `maxWidth` keeps a spec with a long value from growing wider than the wrapping row.
 */
const styles = StyleSheet.create({
  section: { gap: 16 },
  specs: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  spec: {
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: 8,
    backgroundColor: Colors.bgCard,
  },
});
