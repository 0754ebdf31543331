/*
 * Lets the user pick a date and time in UK time on a phone. A press runs `openPicker`, which takes
 * one of two paths: Android shows a date dialog and then a time dialog, while other platforms
 * toggle an inline picker below the field. The value belongs to the parent and changes only
 * through `onChange`. The state kept here is `isOpen`, which stays false on Android.
 */
import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { use, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { formatDateTime } from '@/core/formats';
import { AppText } from './AppText';
import { Colors, themeMode } from './colors';
import { DateTimeFieldFrame } from './DateTimeFieldFrame';
import type { FieldLabelProps } from './FieldLabel';
import { FormLockContext } from './formLock';
import { Ionicons } from './icons';
import { Pressable } from './Pressable';

const DAY = 86_400_000;
/**
 * Keeps the pickers on UK time even if the phone is set to another time zone.
 */
const UK_TIME_ZONE = 'Europe/London';

interface DateTimeFieldProps {
  label: string;
  labelStyle?: FieldLabelProps['style'];
  value: Date | null;
  onChange: (value: Date | null) => void;
  /** Whether to show a button that clears the value. Browsers may let users clear it anyway. */
  optional?: boolean;
  placeholder?: string;
  error?: string | null;
}

/** Opens Android's dialog for the date or the time. Resolves with `null` if the user cancels. */
const openAndroidPicker = (mode: 'date' | 'time', value: Date) =>
  new Promise<Date | null>((resolve) => {
    // Only the date dialog gets a minimum, so at 15:00 the user can still pick 14:00 today.
    DateTimePickerAndroid.open({
      mode,
      value,
      is24Hour: true,
      timeZoneName: UK_TIME_ZONE,
      minimumDate: mode === 'date' ? new Date() : undefined,
      onValueChange: (_, chosen) => resolve(chosen),
      onDismiss: () => resolve(null),
    });
  });

/** For a future date and time in UK time. Some pickers accept past times, so the form must check the value. */
export function DateTimeField({
  label,
  labelStyle,
  value,
  onChange,
  optional,
  placeholder = 'Pick a date & time',
  error,
}: DateTimeFieldProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Handed to the inline picker as `disabled`, because a library component can't know this app's
  // context.
  const isLocked = use(FormLockContext);
  // An empty field starts 24 hours ahead, which also satisfies the pickers' minimum of now. Opened
  // on 5 March at 14:00, it offers 6 March at 14:00.
  const getInitialValue = () => value ?? new Date(Date.now() + DAY);

  async function openPicker() {
    if (Platform.OS !== 'android') {
      // The inline picker is rendered only if there is a value, so opening must supply one. The
      // parent therefore gets a value even if the user then changes nothing. Closing reports
      // nothing.
      if (!isOpen) onChange(getInitialValue());
      setIsOpen(!isOpen);
      return;
    }
    const day = await openAndroidPicker('date', getInitialValue());
    if (!day) return;
    // Reported before the time dialog opens, so that the day is kept if the user cancels the time.
    // Completing both dialogs calls `onChange` twice.
    onChange(day);
    const time = await openAndroidPicker('time', day);
    if (time) onChange(time);
  }

  function clear() {
    // Otherwise `isOpen` would stay true while the missing value hides the picker, and the next
    // press would close it instead of opening it.
    setIsOpen(false);
    onChange(null);
  }

  return (
    <>
      <DateTimeFieldFrame
        label={label}
        labelStyle={labelStyle}
        error={error}
        isFocused={isOpen}
        onClear={optional && value ? clear : undefined}
      >
        <Pressable
          role="button"
          aria-label={`${label}: ${value ? formatDateTime(value) : placeholder}`}
          aria-expanded={isOpen}
          onPress={openPicker}
          style={styles.button}
        >
          <Ionicons name="calendar-outline" size={18} color={Colors.textMuted} />
          <AppText style={[styles.text, value && styles.chosen]}>
            {value ? formatDateTime(value) : placeholder}
          </AppText>
        </Pressable>
      </DateTimeFieldFrame>
      {isOpen && value ? (
        <DateTimePicker
          mode="datetime"
          display="inline"
          value={value}
          disabled={isLocked}
          minimumDate={new Date()}
          timeZoneName={UK_TIME_ZONE}
          themeVariant={themeMode}
          accentColor={Colors.accent}
          onValueChange={(_, chosen) => onChange(chosen)}
        />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  button: {
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 11,
    paddingHorizontal: 15,
    paddingVertical: 10,
  },
  text: { flex: 1, color: Colors.inputPlaceholder },
  chosen: { color: Colors.textPrimary },
});
