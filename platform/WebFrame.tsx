import { type Ref, useImperativeHandle, useRef } from 'react';
import { Linking, type StyleProp, View, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export type PageCall = [name: string, ...values: unknown[]];

export interface WebFrameHandle {
  /** Calls functions that the page defines, in this order. What they are given travels as JSON. */
  call(...calls: PageCall[]): void;
}

export interface WebFrameProps {
  /** A page by its address, or the HTML of a page of our own, which may then go nowhere and keep nothing. */
  source: { uri: string } | { html: string };
  title: string;
  /** Whether a page that the person is led to may load. Browsers don't ask. */
  mayLoad?: (url: string) => boolean;
  onUrlChange?: (url: string) => void;
  onLoading?: (loading: boolean) => void;
  onMessage?: (message: string) => void;
  /** The page couldn't be loaded, or is gone. */
  onFailure?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}

/** A web page inside the app. */
export function WebFrame({
  source,
  title,
  mayLoad,
  onUrlChange,
  onLoading,
  onMessage,
  onFailure,
  style,
  ref,
}: WebFrameProps) {
  const view = useRef<WebView<object>>(null);
  useImperativeHandle(ref, () => ({
    call(...calls) {
      const script = calls.map(
        ([name, ...values]) => `window.${name}?.(${values.map(toScriptValue).join()});`,
      );
      view.current?.injectJavaScript(`${script.join('')}true;`);
    },
  }));
  const pageProps = 'html' in source ? localPageProps : remotePageProps;
  return (
    <WebView<object>
      {...pageProps}
      onShouldStartLoadWithRequest={(page) =>
        pageProps.onShouldStartLoadWithRequest(page) &&
        (page.isTopFrame === false || mayLoad?.(page.url) !== false)
      }
      ref={view}
      source={source}
      // For an address outside this list, the app that opens it would have to be known beforehand.
      originWhitelist={['*']}
      javaScriptEnabled
      accessibilityLabel={title}
      onNavigationStateChange={({ url }) => onUrlChange?.(url ?? '')}
      onLoadStart={() => onLoading?.(true)}
      onLoadEnd={() => onLoading?.(false)}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onError={onFailure}
      // The owner says what has failed, in words for people.
      renderError={() => <View />}
      onContentProcessDidTerminate={onFailure}
      onRenderProcessGone={onFailure}
      style={style}
    />
  );
}

const toScriptValue = (value: unknown) => JSON.stringify(value) ?? 'undefined';

/** A payment page may lead to a bank's or a wallet's own app, while the page itself stays. */
function shouldLoadInFrame({ url }: { url: string }): boolean {
  if (/^(https?|about):/i.test(url)) return true;
  Linking.openURL(url).catch(() => {});
  return false;
}

const remotePageProps = {
  domStorageEnabled: true,
  thirdPartyCookiesEnabled: true,
  onShouldStartLoadWithRequest: shouldLoadInFrame,
};

const localPageProps = {
  domStorageEnabled: false,
  thirdPartyCookiesEnabled: false,
  allowsInlineMediaPlayback: true,
  androidLayerType: 'hardware',
  scrollEnabled: false,
  overScrollMode: 'never',
  // On Android a drag that begins on the page stays with it.
  nestedScrollEnabled: true,
  onShouldStartLoadWithRequest: ({ url }: { url: string }) => url === 'about:blank',
} as const;
