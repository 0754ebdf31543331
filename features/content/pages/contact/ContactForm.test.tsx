/*
 * Walks through one enquiry in a single test: an incomplete form, a failed attempt to open the
 * email app, then a successful one. The steps build on each other, because the text typed early
 * must still be there for the last press.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { openUrl } from '@/platform/openUrl';
import { ContactForm } from './ContactForm';

// No real email app is opened; each press that gets past validation is given its own result below.
jest.mock('@/platform/openUrl');
const opens = jest.mocked(openUrl);

const type = (field: string, text: string) => userEvent.type(screen.getByLabelText(field), text);
const send = () => userEvent.press(screen.getByRole('button', { name: 'Open email draft' }));

test('without an email app, keeps the enquiry and shows the email address', async () => {
  // The subject is filled in from the start, so the test types the other three fields.
  render(<ContactForm subject="Warranty provider integration and partnership" />);
  await send();
  expect(screen.getByRole('alert')).toHaveTextContent(
    'Complete your name, email address, subject and message.',
  );
  await type('Full Name', 'Cal Fraser');
  await type('Email Address', 'cal@fraser.test');
  await type('Message', 'Can we talk?');
  // The incomplete form must stop before any link is opened.
  expect(opens).not.toHaveBeenCalled();

  opens.mockRejectedValueOnce(new Error('Nothing takes mail'));
  await send();
  expect(screen.getByRole('alert')).toHaveTextContent(
    'No email app opened. Contact hello@velostra.test directly. Your enquiry has not been sent.',
  );
  expect(screen.getByLabelText('Message')).toHaveDisplayValue('Can we talk?');

  // Nothing is typed again: the second attempt succeeds with the values kept after the failure.
  opens.mockResolvedValueOnce();
  await send();
  expect(screen.queryByRole('alert')).toBeNull();
  expect(opens).toHaveBeenLastCalledWith(
    expect.stringMatching(/^mailto:hello@velostra\.test\?subject=.+Can%20we%20talk%3F$/),
  );
  expect(
    screen.getByText(/^If no email app opened, contact hello@velostra\.test directly/),
  ).toBeOnTheScreen();
});
