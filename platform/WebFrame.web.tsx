import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type * as phone from './WebFrame';

/**
 * Browsers don't let the app read the URL of a page from another origin, or call functions in that page. So the dev
 * server's pages report their URL in a message `{ address }`, and the app's own pages receive their calls as a JSON
 * message.
 */
export const WebFrame: typeof phone.WebFrame = ({
  source,
  title,
  onUrlChange,
  onLoading,
  onMessage,
  onFailure,
  style,
  ref,
}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const hasLoaded = useRef(false);
  const [hasLeft, setHasLeft] = useState(false);
  useImperativeHandle(ref, () => ({
    call: (...calls) => frame.current?.contentWindow?.postMessage(JSON.stringify(calls), '*'),
  }));
  useEffect(() => {
    const handleMessage = ({ source: sender, data }: MessageEvent) => {
      if (sender !== frame.current?.contentWindow) return;
      if (typeof data?.address === 'string') onUrlChange?.(data.address);
      else onMessage?.(typeof data === 'string' ? data : JSON.stringify(data));
    };
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  }, [onUrlChange, onMessage]);
  const url = 'uri' in source ? source.uri : undefined;
  const notifyLoading = useEffectEvent(() => onLoading?.(true));
  useEffect(() => notifyLoading(), [url]);

  function handleLoad() {
    // A page from `html` loads only once. A second load event means that it has navigated or lost its state.
    if (!url && hasLoaded.current) {
      setHasLeft(true);
      onFailure?.();
      return;
    }
    hasLoaded.current = true;
    onLoading?.(false);
  }

  return (
    <View style={[styles.box, style]}>
      {hasLeft ? null : (
        <iframe
          ref={frame}
          title={title}
          src={url}
          srcDoc={'html' in source ? source.html : undefined}
          sandbox={'html' in source ? 'allow-scripts' : undefined}
          onLoad={handleLoad}
          style={{ border: 0, width: '100%', height: '100%' }}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ box: { flex: 1 } });
