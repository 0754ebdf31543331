import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import type { PublishOutcome } from '@/features/sell/wizard/publishing/publishOutcomes';
import { createSellWizard, type SellWizard } from '@/features/sell/wizard/sellWizard';
import { createTestForm } from '@/features/sell/wizard/testForm';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { WizardScreen } from './WizardScreen';

jest.mock('@/platform/showDialog', () => ({
  showDialog: () => new Promise((resolve) => setTimeout(resolve, 0, true)),
}));
jest.mock('@/platform/paymentSheet', () => ({ preparePaymentSheet: async () => async () => 'canceled' }));
const mockPublish = jest.fn<Promise<PublishOutcome>, []>();
jest.mock('@/features/sell/wizard/publishing/checkReadyToPublish', () => ({
  checkReadyToPublish: () => true,
}));
jest.mock('@/features/sell/wizard/publishing/publishListing', () => ({
  publishListing: () => mockPublish(),
}));

const Stack = createNativeStackNavigator();
const navigation = createNavigationContainerRef<Record<string, undefined>>();
const Page = () => null;

let devServer: DevServer;
let createWizard: () => SellWizard;

beforeAll(async () => {
  devServer = await startTestDevServer();
  createWizard = () => createSellWizard(createTestForm([], { badgeTier: 'BASIC' }));
  await useAuthStore.getState().login('seller@velostra.test', 'velostra');
});
afterAll(() => devServer.close());
afterEach(() => {
  devServer.faults.set();
  jest.restoreAllMocks();
});

function open() {
  const wizard = createWizard();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Tabs" component={Page} />
        <Stack.Screen name="Chat" component={Page} />
        <Stack.Screen name="SellerListings" component={Page} />
        <Stack.Screen name="SellCarFlow">{() => <WizardScreen wizard={wizard} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => navigation.navigate('SellCarFlow'));
  return wizard;
}

test('accepting the short declaration doesn’t accept the partner disclosure', async () => {
  const wizard = open();
  await screen.findByRole('checkbox', { name: /^I confirm that the vehicle-specific/ });
  devServer.faults.set({ failPaths: '/legal/terms/status' });
  const fetchSpy = jest.spyOn(globalThis, 'fetch');
  act(() => wizard.setState({ currentStep: 'REVIEW' }));
  fireEvent.press(screen.getByRole('button', { name: /^Add Optional Vehicle History Check/ }));
  const getDraftRequests = () => fetchSpy.mock.calls.filter(([url]) => /\/listings$/.test(String(url)));
  await waitFor(() => expect(getDraftRequests()).toHaveLength(1));
  expect(String(getDraftRequests()[0]?.[1]?.body)).not.toMatch(/partner/);
  await waitFor(() => expect(wizard.getState().publishing).toBe(false));
});

test.each<[string, PublishOutcome['navigateTo'], string[]]>([
  ['a new listing', { name: 'SellerListings' }, ['Tabs', 'Chat', 'SellerListings']],
  ['an edit', 'back', ['Tabs', 'Chat']],
])('publishing %s keeps a screen open that was opened over the form', async (_, navigateTo, pages) => {
  const wizard = open();
  act(() => wizard.setState({ currentStep: 'REVIEW' }));
  let finishPublishing = (_: PublishOutcome) => {};
  mockPublish.mockReturnValueOnce(new Promise((resolve) => (finishPublishing = resolve)));
  fireEvent.press(screen.getByRole('button', { name: 'PUBLISH LISTING' }));
  await waitFor(() => expect(mockPublish).toHaveBeenCalled());
  act(() => navigation.navigate('Chat'));
  await act(async () => finishPublishing({ title: 'Done', navigateTo, isDone: true }));
  await waitFor(() => expect(navigation.getRootState()?.routes.map(({ name }) => name)).toEqual(pages));
});
