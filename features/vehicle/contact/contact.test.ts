/*
 * Checks the pure rules behind both ways of contacting a seller: the canned replies for each
 * availability, the suggested first message, and how an enquiry is composed and validated. No
 * component is rendered.
 */
import { getAutomatedReply, QUICK_QUESTIONS } from './automatedChat';
import { composeFullMessage, enquiryError, firstMessage } from './enquiryRules';

const car = { make: 'Ford', model: 'Focus' };
/**
 * Asks the real quick questions, so that rewording one without its keyword fails the test.
 */
const replies = (isAvailable: boolean | null) =>
  QUICK_QUESTIONS.map(({ text }) => getAutomatedReply(text, car, isAvailable));

test('automated replies only offer a vehicle that is for sale', () => {
  expect(replies(true)).toEqual([
    'Yes, this Ford is currently available in our showroom! Would you like to schedule a private viewing?',
    'We have test drive appointments open tomorrow. Let us know a time that works best for you.',
    'We are open to negotiation. Try using the "Make an Offer" button to submit your best proposal!',
  ]);
  const thanks = 'Thank you for your message. A representative will get back to you shortly!';
  expect(replies(null)).toEqual([thanks, thanks, thanks]);
  // The set merges equal replies, so this passes only if all the questions get the same apology.
  expect(new Set(replies(false))).toEqual(new Set(['Sorry, this Ford is not available at the moment.']));
  // A question without a keyword gets the thanks even if the vehicle is for sale.
  expect(getAutomatedReply('Hello', car, true)).toBe(thanks);
});

// The rows cover the order of preference: a name built from year, make and model if there is no
// title, then a title that wins over make and model, and last the word "listing" if there is
// nothing to build from.
test.each([
  [{ ...car, year: 2019 }, "Hi — I'm interested in the 2019 Ford Focus. Could"],
  [{ ...car, title: 'A fine car' }, "Hi — I'm interested in the A fine car. Could"],
  [{}, "Hi — I'm interested in the listing. Could"],
])('the suggested message about %j starts with "%s"', (listing, start) => {
  expect(firstMessage({ id: '1', ...listing }).startsWith(start)).toBe(true);
});

test('adds contact method and test drive to the message, and rejects a past time or an empty message', () => {
  const enquiry = { message: ' Is it blue? ', contact: 'PHONE', testDrive: null } as const;
  expect(composeFullMessage(enquiry)).toBe('Is it blue? \n\nPreferred contact: Phone call.');
  const testDrive = new Date('2026-01-05T14:30:00Z');
  expect(composeFullMessage({ ...enquiry, testDrive })).toBe(
    'Is it blue? \n\nPreferred contact: Phone call. Would love a test drive around 05 Jan 2026, 14:30 if possible.',
  );
  const time = testDrive.getTime();
  // One millisecond before the chosen time is still accepted. At exactly that time, it no longer
  // counts as future.
  expect(enquiryError({ ...enquiry, testDrive }, time - 1)).toBeNull();
  expect(enquiryError({ ...enquiry, testDrive }, time)).toMatch(/future time/);
  expect(enquiryError({ ...enquiry, message: '  ' }, time)).toBe('Please add a short message.');
});
