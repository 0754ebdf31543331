/*
 * Collects an enquiry and turns it into a mailto link that opens as a draft. The form's values go
 * first through contactMessageError and then through contactMailtoUrl, so a link is built just for
 * a complete enquiry. A rejected openUrl becomes an error on the page, while the text stays in the
 * form for another attempt.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { COMPANY_CONTACT } from '@/core/companyContact';
import { useForm } from '@/core/loading/useForm';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { FormField } from '@/ui/FormField';
import { contactMailtoUrl, contactMessageError } from './contactRules';

const { email } = COMPANY_CONTACT;
const NOT_SENT_MESSAGE = `No email app opened. Contact ${email} directly. Your enquiry has not been sent.`;

/** Opens a draft in the user's email app. This app doesn't send the message itself. */
export function ContactForm({ subject }: { subject: string }) {
  // The subject passed in is a starting value that the user can edit.
  const { values, getFieldProps } = useForm({
    initialValues: { name: '', email: '', subject, message: '' },
    order: ['name', 'email', 'subject', 'message'],
  });
  // Holds either a validation message or the notice that no email app opened; a new attempt
  // replaces it.
  const [error, setError] = useState<string | null>(null);
  // Once true, it stays true while the form is mounted, so the advice at the bottom remains even
  // after a later validation error.
  const [hasTried, setTried] = useState(false);

  async function openDraft() {
    const formError = contactMessageError(values);
    // Setting the result even when it is null clears the message of the previous attempt.
    setError(formError);
    if (formError) return;
    // Set before the wait, so the advice appears whether the link opens or fails. It is needed
    // after a success too, since a resolved call doesn't prove that a draft appeared.
    setTried(true);
    // The catch keeps a failure from becoming an unhandled rejection, because the button's handler
    // has nobody waiting for it.
    await openUrl(contactMailtoUrl(values)).catch(() => setError(NOT_SENT_MESSAGE));
  }

  return (
    <Card padded style={styles.form}>
      <AppText kind="section">Send us a message</AppText>
      <FormField
        label="Full Name"
        placeholder="Your name"
        maxLength={100}
        autoComplete="name"
        {...getFieldProps('name')}
      />
      <FormField
        label="Email Address"
        placeholder="you@example.com"
        autoComplete="email"
        keyboardType="email-address"
        autoCapitalize="none"
        {...getFieldProps('email')}
      />
      <FormField
        label="Subject"
        placeholder="Enquiry about..."
        maxLength={120}
        autoCorrect
        {...getFieldProps('subject')}
      />
      <FormField
        multiline
        label="Message"
        placeholder="How can we help you? Please do not include passwords or bank details."
        maxLength={1800}
        {...getFieldProps('message')}
        style={styles.message}
      />
      {error ? <AppText kind="error">{error}</AppText> : null}
      <Button fullWidth label="Open email draft" onPress={openDraft} />
      <AppText kind="note">
        This opens your email application with a prepared enquiry. Review it and press Send in your email app.
        Nothing is sent from this app automatically.
      </AppText>
      {hasTried ? (
        <AppText kind="note">
          {`If no email app opened, contact ${email} directly. Your enquiry has not been sent by this page.`}
        </AppText>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({ form: { gap: 16 }, message: { minHeight: 150 } });
