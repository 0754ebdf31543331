/*
 * Tests how several open sell forms share one saved draft as they gain and lose focus, unmount, or
 * have their listing cleared. The wizard's screen is mocked, so the tests read and change answers
 * directly on the wizard object it receives. Focus and dialog answers are mocked too, and fake
 * timers drive the autosave. Mocked focus values carry over between steps, so each step sets the
 * value it needs before rendering.
 */
import { useIsFocused } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { AuthUser } from '@/core/session/accountMapping';
import { useAuthStore } from '@/core/session/authStore';
import { clearListingDraft } from '@/features/sell/shared/clearListingDraft';
import { useSellWizardStore } from '@/features/sell/shared/sellDraftStore';
import { showDialog } from '@/platform/showDialog';
import { createSellForm } from './form/formValues';
import { WizardScreen } from './layout/WizardScreen';
import { NewListing } from './NewListing';
import type { SellWizard } from './sellWizard';
import { createTestForm } from './testForm';

jest.mock('@/platform/showDialog');
// Renders nothing, but records its props, which is how `getNewestWizard` reaches the wizard.
jest.mock('./layout/WizardScreen', () => ({ WizardScreen: jest.fn(() => null) }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ goBack: jest.fn() }),
  useIsFocused: jest.fn(() => true),
}));

/**
 * A set keeps the order of first insertion, so rendering an older form again doesn't make its
 * wizard the newest. A reopened form creates a new wizard and therefore does become the newest.
 */
function getNewestWizard() {
  const forms = new Set(jest.mocked(WizardScreen).mock.calls.map(([{ wizard }]) => wizard));
  return [...forms].at(-1) as SellWizard;
}
/**
 * The async variant also lets pending promises run between timers, which opening a draft depends
 * on.
 */
const waitForAutosave = () => act(() => jest.advanceTimersByTimeAsync(600));
const page = () => <NewListing userId="anna" form={createSellForm()} />;

beforeEach(() => void jest.useFakeTimers());

test('a form below another one continues with the latest draft when the seller returns to it', async () => {
  const first = render(page());
  await waitForAutosave();
  act(() => getNewestWizard().change({ make: 'BMW', description: 'First words' }));
  await waitForAutosave();

  jest.mocked(useIsFocused).mockReturnValue(false);
  first.rerender(page());
  jest.mocked(showDialog).mockResolvedValueOnce('resume');
  // Holds for one call only, which the second form's first render uses. Later calls return false
  // again, as for the first form beneath it.
  jest.mocked(useIsFocused).mockReturnValueOnce(true);
  const second = render(page());
  await waitForAutosave();
  act(() => getNewestWizard().change({ description: 'Second words' }));
  // There is no wait for the autosave here: unmounting must save the pending words itself.
  second.unmount();

  // Returning focus to the first form makes it reopen with a new wizard, which loads the draft
  // that the second form changed.
  jest.mocked(useIsFocused).mockReturnValue(true);
  first.rerender(page());
  await waitForAutosave();
  expect(getNewestWizard().getForm()).toMatchObject({ make: 'BMW', description: 'Second words' });
  act(() => getNewestWizard().change({ description: 'Third words' }));
  first.unmount();

  jest.mocked(showDialog).mockResolvedValueOnce('resume');
  render(page());
  await waitForAutosave();
  expect(getNewestWizard().getForm().description).toBe('Third words');
});

test('clears the form after its listing was changed elsewhere', async () => {
  useAuthStore.setState({ isAuthenticated: true, user: { id: 'anna' } as AuthUser });
  jest.mocked(showDialog).mockResolvedValueOnce('fresh');
  render(<NewListing userId="anna" form={createTestForm([])} />);
  await waitForAutosave();
  // Links the form to listing l1, the one that is cleared next.
  act(() => getNewestWizard().setState({ saved: { vrm: 'KY19ZRD', since: 1, listingId: 'l1' } }));
  await act(() => clearListingDraft('l1'));
  await waitForAutosave();
  expect(getNewestWizard().getForm()).toEqual(createSellForm());
});

test('a form that opens below another screen asks about the draft only once it is in focus', async () => {
  const previous = render(page());
  await waitForAutosave();
  act(() => getNewestWizard().change({ make: 'BMW' }));
  previous.unmount();

  // Calls from earlier renders are cleared first, so the check below covers only the form that
  // opens out of focus.
  jest.mocked(showDialog).mockClear().mockResolvedValueOnce('resume');
  jest.mocked(useIsFocused).mockReturnValue(false);
  const beneath = render(page());
  await waitForAutosave();
  expect(showDialog).not.toHaveBeenCalled();

  jest.mocked(useIsFocused).mockReturnValue(true);
  beneath.rerender(page());
  await waitForAutosave();
  expect(getNewestWizard().getForm().make).toBe('BMW');
  act(() => getNewestWizard().change({ model: 'M4' }));
  // Unmounting at once shows that a form which got its draft late still saves its changes.
  beneath.unmount();
  expect(useSellWizardStore.getState().draft.model).toBe('M4');
});
