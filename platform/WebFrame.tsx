import { type Ref, useImperativeHandle, useRef } from 'react';
import { Linking, type StyleProp, View, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export type PageCall = [name: string, ...values: unknown[]];

export interface WebFrameHandle {
  /** Calls functions that the page defines, in this order. The values are sent as JSON. */
  call(...calls: PageCall[]): void;
}

export interface WebFrameProps {
  /** The URL of a page, or the HTML of one of the app's own pages, which may not navigate or store data. */
  source: { uri: string } | { html: string };
  title: string;
  /** Whether the main frame may load a URL. Not supported in browsers. */
  mayLoad?: (url: string) => boolean;
  onUrlChange?: (url: string) => void;
  onLoading?: (loading: boolean) => void;
  onMessage?: (message: string) => void;
  /** Called if the page can't be loaded or is no longer usable. Browsers only report the latter, for `html` pages. */
  onFailure?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}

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
      // For URLs outside this list, the library uses `canOpenURL`, which may only find apps declared at build time.
      originWhitelist={['*']}
      javaScriptEnabled
      accessibilityLabel={title}
      onNavigationStateChange={({ url }) => onUrlChange?.(url ?? '')}
      onLoadStart={() => onLoading?.(true)}
      onLoadEnd={() => onLoading?.(false)}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onError={onFailure}
      // The parent component shows the error.
      renderError={() => <View />}
      onContentProcessDidTerminate={onFailure}
      onRenderProcessGone={onFailure}
      style={style}
    />
  );
}

const toScriptValue = (value: unknown) => JSON.stringify(value) ?? 'undefined';

/** Whether the page may load a URL. Opens other apps' URLs, such as those of a bank's app, outside the frame. */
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
  // On Android, the page handles drags instead of the scroll view around it.
  nestedScrollEnabled: true,
  onShouldStartLoadWithRequest: ({ url }: { url: string }) => url === 'about:blank',
} as const;
