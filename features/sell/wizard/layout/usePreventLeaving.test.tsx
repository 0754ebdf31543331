import { usePreventRemove } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createListingPhotoStore, type Upload } from '@/features/sell/wizard/media/listingPhotoStore';
import { createSellWizard, type SellWizard, type WizardState } from '@/features/sell/wizard/sellWizard';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { confirm } from '@/platform/dialog';
import { usePreventLeaving } from './usePreventLeaving';

const mockDispatch = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ dispatch: mockDispatch }),
  usePreventRemove: jest.fn(),
}));
jest.mock('@/platform/dialog');

async function leave(wizard: SellWizard) {
  jest.clearAllMocks();
  jest.mocked(confirm).mockResolvedValue(false);
  renderHook(() => usePreventLeaving(wizard), {
    wrapper: ({ children }) => <SellWizardContext value={wizard}>{children}</SellWizardContext>,
  });
  const [isPrevented, onLeave] = jest.mocked(usePreventRemove).mock.lastCall ?? [];
  if (isPrevented) await onLeave?.({ data: { action: { type: 'GO_BACK' } } });
  return { isPrevented, question: jest.mocked(confirm).mock.lastCall?.[0] };
}

const upload: Upload = { id: 1, pickOrder: 1, uri: '1.jpg', tab: 'Exterior', progress: 50, hasFailed: false };

test.each<[string, Upload[], Partial<WizardState>, string | undefined]>([
  ['asks before leaving while photos are uploading', [upload], {}, 'Photos are still uploading'],
  ['doesn’t ask about failed uploads', [{ ...upload, hasFailed: true }], {}, undefined],
  ['doesn’t ask about the uploads of a discarded form', [upload], { isDone: true }, undefined],
])('%s', async (_, uploads, state, title) => {
  const wizard = createSellWizard(createSellForm());
  wizard.getStore(createListingPhotoStore).setState({ uploads });
  wizard.setState(state);
  const { isPrevented, question } = await leave(wizard);
  expect(question?.title).toBe(title);
  expect(mockDispatch).toHaveBeenCalledTimes(isPrevented && !title ? 1 : 0);
});

test.each([
  ['hasn’t been sent', [], /haven’t been saved/],
  ['was sent and may be saved', ['price'], /may already be saved/],
])('the dialog matches a change that %s', async (_, sent, pattern) => {
  const form = createSellForm();
  const wizard = createSellWizard(form, { edited: { listing: { id: 'car' }, form } });
  wizard.change({ price: '9000' });
  for (const name of sent) wizard.sentFields.add(name);
  expect((await leave(wizard)).question?.message).toMatch(pattern);
});
