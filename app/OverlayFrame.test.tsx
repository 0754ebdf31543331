/*
 * Puts a failing component in the frame beside plain text, then checks that the text survives and
 * that telemetry gets the same error object and the frame's name.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { reportFault } from '@/core/telemetry';
import { OverlayFrame } from './OverlayFrame';

jest.mock('@/core/telemetry');

const fault = new TypeError('steps is null');
const Tour = () => {
  throw fault;
};

test('an overlay that fails vanishes and is reported, and the rest stays', () => {
  // Muted just for the render, because React also logs errors that a boundary has caught.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <>
      <Text>The page</Text>
      <OverlayFrame name="Tour">
        <Tour />
      </OverlayFrame>
    </>,
  );
  log.mockRestore();
  expect(screen.getByText('The page')).toBeOnTheScreen();
  expect(reportFault).toHaveBeenCalledWith(fault, 'Tour');
});
