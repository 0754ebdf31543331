import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type * as phone from './WebFrame';

/**
 * A page of another origin doesn't tell its address. The pages of the local marketplace therefore report it by a
 * message { address }; everything else that a page sends is passed on as text. Nor can its functions be called: a page
 * of our own gets a list of calls as a message.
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
    // A page of our own loads once: what comes after it is another page, or the same without what it was told.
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
