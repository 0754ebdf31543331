import { render } from '@testing-library/react-native';
import { createRef } from 'react';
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

test('a page of our own is called with plain values, and goes nowhere', () => {
  const frame = createRef<WebFrameHandle>();
  render(<WebFrame ref={frame} source={{ html: '' }} title="A page" />);
  const sly = '"); window.one(); ("\u2028</script>';
  frame.current?.call(['one', sly, 2], ['missing'], ['two', { list: [sly] }]);

  const page = { one: jest.fn(), two: jest.fn() };
  const runIn = new Function('window', 'script', 'return eval(script)');
  expect(runIn(page, mockRun.mock.lastCall[0])).toBe(true);
  expect(page.one.mock.calls).toEqual([[sly, 2]]);
  expect(page.two.mock.calls).toEqual([[{ list: [sly] }]]);

  const mayOpen = (url: string) => mockView.onShouldStartLoadWithRequest?.({ url });
  expect(mayOpen('about:blank')).toBe(true);
  expect(mayOpen('https://elsewhere.example')).toBe(false);
});
