/*
 * Turns the value of one review field into an element: a document link, a website link or
 * selectable text, with an italic note for a missing value.
 */
import { StyleSheet } from 'react-native';
import { DocumentLink } from '@/features/admin/kit/DocumentLink';
import { WebsiteLink } from '@/features/admin/kit/WebsiteLink';
import { AppText } from '@/ui/AppText';
import type { KycReviewField } from './kycReviewRules';

export function renderFieldValue({ label, isProof, isLink }: KycReviewField, value: unknown) {
  if (!value) {
    return (
      <AppText kind="note" style={styles.missing}>
        Not provided
      </AppText>
    );
  }
  // Converted only after the check for missing values, because `String(null)` would show the word
  // "null".
  const text = String(value);
  if (isProof) return <DocumentLink label={label} url={text} />;
  if (isLink) return <WebsiteLink value={text} />;
  return (
    <AppText selectable kind="rowTitle">
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({ missing: { fontStyle: 'italic' } });
