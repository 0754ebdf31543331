import { type Ref, useImperativeHandle, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export interface WebFrameHandle {
  /** Sends a text to the page, which receives it as a message event. */
  post(message: string): void;
}

export interface WebFrameProps {
  /** A page by its address, or by its own HTML. */
  source: { uri: string } | { html: string };
  title: string;
  onAddress?: (address: string) => void;
  onLoading?: (loading: boolean) => void;
  onMessage?: (message: string) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}

/** A web page inside the app. */
export function WebFrame({ source, title, onAddress, onLoading, onMessage, style, ref }: WebFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ post: (message) => view.current?.postMessage(message) }), []);
  return (
    <WebView
      ref={view}
      source={source}
      originWhitelist={['*']}
      javaScriptEnabled
      domStorageEnabled
      thirdPartyCookiesEnabled
      accessibilityLabel={title}
      onNavigationStateChange={({ url }) => onAddress?.(url ?? '')}
      onLoadStart={() => onLoading?.(true)}
      onLoadEnd={() => onLoading?.(false)}
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      style={style}
    />
  );
}
