/*
 * Tests whether `useLeaving` keeps the seller and which question it asks, using three states of a
 * photo upload. Navigation and the dialog are mocked, so each case takes the arguments that the
 * hook gave to `usePreventRemove` and calls the callback itself, as the navigator would.
 */
import { usePreventRemove } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import { startForm } from '@/features/sell/wizard/form/formValues';
import { createListingPhotos, type Upload } from '@/features/sell/wizard/media/listingPhotos';
import { createSellWizard, type WizardState } from '@/features/sell/wizard/sellWizard';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { confirm } from '@/platform/dialog';
import { useLeaving } from './useLeaving';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outside variables whose names
 * start with `mock`.
 */
const mockDispatch = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ dispatch: mockDispatch }),
  usePreventRemove: jest.fn(),
}));
jest.mock('@/platform/dialog');

const upload: Upload = { id: 1, place: 1, uri: '1.jpg', tab: 'Exterior', progress: 50, hasFailed: false };

test.each<[string, Upload[], Partial<WizardState>, string | undefined]>([
  ['photos on their way are asked about', [upload], {}, 'Photos are still uploading'],
  ['one that has failed keeps nobody', [{ ...upload, hasFailed: true }], {}, undefined],
  ['nor does one of a form that was given up', [upload], { isDone: true }, undefined],
])('%s', async (_, uploads, state, title) => {
  // Clears the calls of the previous case, as `lastCall` is read below.
  jest.clearAllMocks();
  // The seller declines, so a case with a question must not dispatch.
  jest.mocked(confirm).mockResolvedValue(false);
  const wizard = createSellWizard(startForm());
  wizard.part(createListingPhotos).setState({ uploads });
  wizard.setState(state);
  renderHook(() => useLeaving(wizard), {
    wrapper: ({ children }) => <SellWizardContext value={wizard}>{children}</SellWizardContext>,
  });
  const [isKept, leave] = jest.mocked(usePreventRemove).mock.lastCall ?? [];
  if (isKept) await leave?.({ data: { action: { type: 'GO_BACK' } } });
  expect(jest.mocked(confirm).mock.lastCall?.[0].title).toBe(title);
  // One dispatch is expected only where the hook keeps the seller yet asks nothing.
  expect(mockDispatch).toHaveBeenCalledTimes(isKept && !title ? 1 : 0);
});
