/*
 * Tests the distance filter with the real location provider against a development server. The
 * tests save postcodes as a user would and wait for the texts that follow each lookup. One test
 * walks through adding, changing and failing to find a postcode, the other holds a request back to
 * observe the state in between.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { LocationProvider } from '@/data/location/LocationProvider';
import type { DevServer } from '@/dev-server/devServer';
import { deviceStorage } from '@/platform/deviceStorage';
import { button, field, press, type } from '@/scripts/jest/openApp';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { DistanceFilter } from './DistanceFilter';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(async () => {
  // The location is kept in device storage, which outlives a single render, so it is removed at
  // the end.
  await deviceStorage.removeItem('velostra.userLocation.v1');
  await devServer.close();
});

/**
 * Stands in for the search sheet by holding the chosen distance.
 */
function Filter() {
  const [miles, setMiles] = useState<number | null>(null);
  return (
    <LocationProvider>
      <DistanceFilter maxDistanceMi={miles} onChange={setMiles} />
    </LocationProvider>
  );
}

/** Delays the next request until the returned function is called. */
function delayLookup(): () => void {
  // Taken before the spy is installed, so that the held request can still be sent with the real
  // function.
  const { fetch } = globalThis;
  let endDelay = () => {};
  // The executor runs at once, so `endDelay` is already the resolver when it is returned.
  const delay = new Promise<void>((resolve) => (endDelay = resolve));
  // Applies to one request. Later ones go straight to the original.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    await delay;
    return fetch(...request);
  });
  return endDelay;
}

async function save(postcode: string) {
  type('YOUR POSTCODE', postcode);
  // Flushes the updates caused by the press but doesn't wait for a delayed lookup, so callers wait
  // for the resulting text.
  await act(async () => press('Save'));
}

test('asks for a postcode before a distance can be chosen, and lets the user change it', async () => {
  render(<Filter />);
  await act(async () => {});
  press('DISTANCE, Any');
  screen.getByText('Add your postcode to filter by distance.');
  expect(button('Save')).toBeDisabled();

  // The input has lower case and outer spaces, while the text expected next shows the tidied form.
  await save(' ls1 4dy ');
  await screen.findByText('Using LS1 4DY');
  press('Distance, Any distance');
  fireEvent.press(screen.getByRole('radio', { name: '50 mi' }));
  button('Distance, 50 mi');

  // The field stays open while it is edited, even if it is empty.
  press('Change postcode');
  type('YOUR POSTCODE', '');
  expect(field('YOUR POSTCODE').props.value).toBe('');
  expect(button('Save')).toBeDisabled();
  await save('HG1 2AE');
  await screen.findByText('Using HG1 2AE');
  // A successful save ends editing and hides the field.
  expect(screen.queryByLabelText('YOUR POSTCODE')).toBeNull();

  press('Change postcode');
  await save('QQ1 1AA');
  // The failed lookup leaves no position, so the filter falls back to asking for a postcode.
  await screen.findByText('Add your postcode to filter by distance.');
  await screen.findByText('This postcode could not be found. Check it and try again.');
});

test('doesn’t call a postcode unknown while it is being looked up', async () => {
  // Must come before the save, as it is the postcode lookup that has to be held.
  const endLookup = delayLookup();
  render(<Filter />);
  await act(async () => {});
  press('DISTANCE, Any');
  await save('LS1 4DY');
  // Closes and reopens the filter during the lookup. The field must then still show the postcode.
  press('DISTANCE, Any');
  press('DISTANCE, Any');
  expect(field('YOUR POSTCODE').props.value).toBe('LS1 4DY');
  expect(screen.queryByText(/^This postcode could not be found/)).toBeNull();
  // Lets the held lookup finish, after which the position is known.
  endLookup();
  await screen.findByText('Using LS1 4DY');
});
