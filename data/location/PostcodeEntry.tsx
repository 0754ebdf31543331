import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/useAction';
import { Button } from '@/ui/Button';
import { TextField } from '@/ui/TextField';
import { useLocation } from './LocationProvider';
import { normalisePostcode } from './userLocation';

interface PostcodeEntryProps {
  /** What stands in the field at first: one that is to be corrected. */
  start?: string;
  /** What is wrong with that. */
  error?: string | null;
  onSaved?: () => void;
}

/** Lets the person say where they are, for the whole app. */
export function PostcodeEntry({ start = '', error, onSaved }: PostcodeEntryProps) {
  const { setPostcode } = useLocation();
  const saving = useAction();
  const [text, setText] = useState(start);

  function save() {
    if (!text.trim()) return;
    void saving.run(async () => {
      await setPostcode(text);
      onSaved?.();
    });
  }

  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <TextField
          hasHiddenLabel
          label="YOUR POSTCODE"
          placeholder="Enter your postcode"
          icon="location-outline"
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="postal-code"
          maxLength={10}
          editable={!saving.busy}
          error={normalisePostcode(text) === start ? error : null}
          value={text}
          onChangeText={setText}
          onSubmitEditing={save}
        />
      </View>
      <Button label="Save" variant="outline" loading={saving.busy} disabled={!text.trim()} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 12 },
  field: { flexGrow: 1, flexBasis: 150 },
});
