import { render } from '@testing-library/react-native';
import { createRef } from 'react';
import { Linking } from 'react-native';
import { WebFrame, type WebFrameHandle } from './WebFrame';

let mockView: Record<string, (request: { url: string }) => boolean>;
const mockRun = jest.fn();
jest.mock('react-native-webview', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  return {
    WebView({ ref, ...view }: { ref: unknown } & typeof mockView) {
      mockView = view;
      useImperativeHandle(ref, () => ({ injectJavaScript: mockRun }));
      return null;
    },
  };
});

test('calls functions of the app’s own page with safe values, and loads no other page', () => {
  const frame = createRef<WebFrameHandle>();
  render(<WebFrame ref={frame} source={{ html: '' }} title="A page" />);
  const unsafeText = '"); window.one(); ("\u2028</script>';
  frame.current?.call(['one', unsafeText, 2], ['missing'], ['two', { list: [unsafeText] }]);

  const page = { one: jest.fn(), two: jest.fn() };
  const runIn = new Function('window', 'script', 'return eval(script)');
  expect(runIn(page, mockRun.mock.lastCall[0])).toBe(true);
  expect(page.one.mock.calls).toEqual([[unsafeText, 2]]);
  expect(page.two.mock.calls).toEqual([[{ list: [unsafeText] }]]);

  const mayOpen = (url: string) => mockView.onShouldStartLoadWithRequest?.({ url });
  expect(mayOpen('about:blank')).toBe(true);
  expect(mayOpen('https://elsewhere.example')).toBe(false);
});

test.each([
  ['https://bank.example/check', true],
  ['about:blank', true],
  ['mybank://confirm', false],
  ['tel:0800', false],
])('a payment page loads %s in its frame: %s', (url, isLoadedInFrame) => {
  const open = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No such app'));
  render(<WebFrame source={{ uri: 'https://checkout.example' }} title="Checkout" />);
  expect(mockView.onShouldStartLoadWithRequest?.({ url })).toBe(isLoadedInFrame);
  expect(open.mock.calls).toEqual(isLoadedInFrame ? [] : [[url]]);
  open.mockRestore();
});

test('`mayLoad` can reject a page, but not the frames inside it', () => {
  render(<WebFrame source={{ uri: 'https://checkout.example' }} title="Checkout" mayLoad={() => false} />);
  const load = (page: object) => mockView.onShouldStartLoadWithRequest?.(page as { url: string });
  expect(load({ url: 'https://shop.example', isTopFrame: true })).toBe(false);
  expect(load({ url: 'https://bank.example', isTopFrame: false })).toBe(true);
});
