/*
 * Browser version of the date and time field, built on a `datetime-local` input. The text of such
 * an input has no time zone, so `toUkWallTime` produces it from the parent's `Date`, and
 * `parseUkWallTime` reads it back. During editing, `draft` holds the raw text and takes precedence
 * over `value`.
 */
import { type CSSProperties, use, useState } from 'react';
import { parseUkWallTime, toUkWallTime } from '@/core/ukWallTime';
import { useNow } from '@/core/useNow';
import { Colors, themeMode } from './colors';
import type * as phone from './DateTimeField';
import { DateTimeFieldFrame } from './DateTimeFieldFrame';
import { FormLockContext } from './formLock';
import { FontFamily, FontSize } from './tokens';

const MINUTE = 60_000;

/** Ignores `placeholder`, which `datetime-local` inputs don't support. */
export const DateTimeField: typeof phone.DateTimeField = ({
  label,
  labelStyle,
  value,
  onChange,
  optional,
  error,
}) => {
  const now = useNow(MINUTE);
  const [isFocused, setIsFocused] = useState(false);
  /**
   * The text while the user edits it. `parseUkWallTime` rejects half-typed years such as 0002, so showing only `value`
   * would clear the field.
   */
  const [draft, setDraft] = useState<string | null>(null);

  // Each edit is reported at once, not only on leaving the field. The parent may thus hold `null`
  // for a moment while the field still shows a half-typed date.
  function handleChange(text: string) {
    setDraft(text);
    onChange(parseUkWallTime(text));
  }

  function clear() {
    // A remaining draft would still be shown in place of the cleared value.
    setDraft(null);
    onChange(null);
  }

  return (
    <DateTimeFieldFrame
      label={label}
      labelStyle={labelStyle}
      error={error}
      isFocused={isFocused}
      onClear={optional && value ? clear : undefined}
    >
      <input
        type="datetime-local"
        aria-label={label}
        aria-invalid={error ? true : undefined}
        min={toUkWallTime(new Date(now))}
        // Limits years to four digits.
        max="9999-12-31T23:59"
        readOnly={use(FormLockContext)}
        value={draft ?? (value ? toUkWallTime(value) : '')}
        onChange={(event) => handleChange(event.target.value)}
        onFocus={() => setIsFocused(true)}
        onBlur={() => {
          setIsFocused(false);
          // From here the field shows `value` again, so text that was never accepted disappears
          // instead of looking as if it had been saved.
          setDraft(null);
        }}
        style={inputStyle}
      />
    </DateTimeFieldFrame>
  );
};

const inputStyle: CSSProperties = {
  flex: 1,
  minWidth: 0,
  minHeight: 52,
  boxSizing: 'border-box',
  padding: '0 14px',
  border: 0,
  outline: 'none',
  background: 'none',
  color: Colors.textPrimary,
  colorScheme: themeMode,
  fontFamily: FontFamily.regular,
  fontSize: FontSize.md,
};
