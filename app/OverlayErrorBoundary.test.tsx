/*
 * Renders a component that throws next to plain text, and checks that only the component
 * disappears and that its error is reported under the boundary's name.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { reportScreenError } from '@/core/telemetry';
import { OverlayErrorBoundary } from './OverlayErrorBoundary';

jest.mock('@/core/telemetry');

const error = new TypeError('steps is null');
const Tour = () => {
  throw error;
};

test('hides and reports an overlay that has crashed, and keeps the page', () => {
  // React logs render errors even if a boundary catches them, so the console is muted during the
  // render.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <>
      <Text>The page</Text>
      <OverlayErrorBoundary name="Tour">
        <Tour />
      </OverlayErrorBoundary>
    </>,
  );
  log.mockRestore();
  expect(screen.getByText('The page')).toBeOnTheScreen();
  expect(reportScreenError).toHaveBeenCalledWith(error, 'Tour');
});
