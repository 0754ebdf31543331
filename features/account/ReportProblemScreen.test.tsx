/*
 * Fills in and sends problem reports as a guest and as a signed-in user, then reads them back as
 * the team would. The app's own form does the sending, and `received` fetches the stored payload
 * for comparison. Together the tests show which details are left out when they are empty.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openTarget } from '@/core/navigationRef';
import { button, currentRoute, field, press, startApp, type } from '@/scripts/jest/openApp';

const app = startApp();

const openReport = (params?: object) => act(async () => openTarget({ name: 'ReportProblem', params }));
const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));

/** The newest report, as the team reads it. */
async function received() {
  // Signs the administrator in within the same app, replacing whoever was there, so it has to come
  // last in a test.
  await act(() => app.useAuthStore.getState().login('admin@velostra.test', 'velostra'));
  const { getProblemReports }: typeof import('@/core/telemetry') = require('@/core/telemetry');
  const { reports } = await getProblemReports();
  return reports[0]?.payload;
}

test('a guest reports a problem, and loses no word when the first try fails', async () => {
  await app.open('Login');
  await openReport();
  choose('Payments');
  // Without the outer spaces the text has 9 characters, one short of the 10 needed, so the button
  // stays disabled.
  type('What happened?', '  nine char  ');
  screen.getByText('9/2000');
  expect(button('Send report')).toBeDisabled();
  type('What happened?', ' The card form stayed empty. ');
  // An address of spaces counts as none: the thanks promise no reply, and the stored report has no
  // `contactEmail`.
  type('Your email (optional)', '  ');

  app.marketplace.faults.set({ failPaths: 'problem-report' });
  press('Send report');
  await screen.findByText('The marketplace was asked to fail here.');
  // The field still holds the text with its spaces, so the second try needs no typing.
  expect(field('What happened?').props.value).toBe(' The card form stayed empty. ');

  app.marketplace.faults.set();
  press('Send report');
  await screen.findByText('Thank you — report sent');
  screen.getByText('Our team has received your report and will look into it.');
  press('Done');
  await waitFor(() => expect(currentRoute()).toBe('Home'));
  const report = await received();
  expect(report).toMatchObject({ category: 'payments', message: 'The card form stayed empty.' });
  expect(report).not.toHaveProperty('contactEmail');
  expect(report).not.toHaveProperty('screen');
});

test('a signed-in user gets an answer by e-mail, and the report names where it began', async () => {
  await app.open('Login');
  await act(() => app.useAuthStore.getState().login('buyer@velostra.test', 'velostra'));
  // The name given here travels as a route parameter and comes back as the report's `screen`. The
  // guest's report was opened without it and has none.
  await openReport({ fromScreen: 'Settings' });
  choose('Something else');
  type('What happened?', 'My photo is upside down.');
  press('Send report');
  await screen.findByText(/We’ll reply by email/);
  expect(await received()).toMatchObject({ contactEmail: 'buyer@velostra.test', screen: 'Settings' });
});
