/*
 * Checks the validation of an enquiry and the mailto link made from it. Both groups of tests
 * change single fields of one complete enquiry.
 */
import {
  CONTACT_TOPIC_SUBJECTS,
  type ContactMessage,
  contactMailtoUrl,
  contactMessageError,
} from './contactRules';

/**
 * The fallback satisfies the type, in which any topic may be undefined.
 */
const contactMessage: ContactMessage = {
  name: 'Cal Fraser',
  email: 'cal@fraser.test',
  subject: CONTACT_TOPIC_SUBJECTS['warranty-partnership'] ?? '',
  message: 'Can we talk?',
};

// The row with an empty message and a bad email address shows the order: missing text is reported
// first.
test.each<[Partial<ContactMessage>, string | null]>([
  [{}, null],
  [{ email: '  cal@fraser.test ' }, null],
  [{ email: 'cal@fraser..test' }, null],
  [{ name: '   ' }, 'Complete your name, email address, subject and message.'],
  [{ message: '', email: 'cal' }, 'Complete your name, email address, subject and message.'],
  [{ email: 'cal@fraser' }, 'Enter a valid email address.'],
  [{ email: 'cal @fraser.test' }, 'Enter a valid email address.'],
])('the error for an enquiry with %j: %s', (change, error) => {
  expect(contactMessageError({ ...contactMessage, ...change })).toBe(error);
});

const getDraft = (change: Partial<ContactMessage>) => {
  // Splitting is reliable because a question mark or ampersand in the user's text is encoded, as
  // %3F or %26, and can't be taken for a separator.
  const [url, query] = contactMailtoUrl({ ...contactMessage, ...change }).split('?');
  const [subject, body] = (query ?? '').split('&');
  return { address: url, subject, body: decodeURIComponent(body ?? '') };
};

test('the draft contains the sender, the subject and the message', () => {
  expect(getDraft({ name: ' Cal Fraser ', message: '\nTwo lines\nand & = ?\n' })).toEqual({
    address: 'mailto:hello@velostra.test',
    subject: 'subject=Velostra%20enquiry%3A%20Warranty%20provider%20integration%20and%20partnership',
    body: 'body=Name: Cal Fraser\nReply-to email: cal@fraser.test\n\nMessage:\nTwo lines\nand & = ?',
  });
});

test('leaves out a character that was cut in half', () => {
  // The slice removes the second half of the last emoji. The space before it survives because the
  // text is trimmed before the leftover half is removed.
  expect(getDraft({ message: `🚗 sold 🚗`.slice(0, -1) }).body).toMatch(/\n🚗 sold $/u);
});
