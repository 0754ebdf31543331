import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type * as phone from './WebFrame';

/**
 * A page of another origin doesn't tell its address. The pages of the local marketplace therefore report it by a
 * message { address }; everything else that a page sends is passed on as text.
 */
export const WebFrame: typeof phone.WebFrame = ({
  source,
  title,
  onAddress,
  onLoading,
  onMessage,
  style,
  ref,
}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(
    ref,
    () => ({ post: (message) => frame.current?.contentWindow?.postMessage(message, '*') }),
    [],
  );
  useEffect(() => {
    const receive = ({ source: sender, data }: MessageEvent) => {
      if (sender !== frame.current?.contentWindow) return;
      if (typeof data?.address === 'string') onAddress?.(data.address);
      else onMessage?.(typeof data === 'string' ? data : JSON.stringify(data));
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [onAddress, onMessage]);
  const address = 'uri' in source ? source.uri : undefined;
  useEffect(() => onLoading?.(true), [address]);
  return (
    <View style={[styles.box, style]}>
      <iframe
        ref={frame}
        title={title}
        src={address}
        srcDoc={'html' in source ? source.html : undefined}
        onLoad={() => onLoading?.(false)}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
};

const styles = StyleSheet.create({ box: { flex: 1 } });
