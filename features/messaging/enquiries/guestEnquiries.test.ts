/*
 * Pins the exact reply link for an address and a title that both hold characters with a meaning in
 * URLs.
 */
import { replyMailtoUrl } from './guestEnquiries';

test('encodes the subject and the address, so that no other recipient can be added', () => {
  const enquiry = { email: 'ruth@example.com?cc=x@example.com', listing: { title: 'Ford & Co? 50% off' } };
  const url = replyMailtoUrl({ ...enquiry, listing: { ...enquiry.listing, slug: 'ford' } });
  expect(url).toBe(
    'mailto:ruth@example.com%3Fcc%3Dx@example.com?subject=Re%3A%20Ford%20%26%20Co%3F%2050%25%20off',
  );
});
