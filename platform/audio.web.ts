import { useEffect, useRef, useState } from 'react';
import type * as phone from './audio';

const EVENTS = ['emptied', 'canplay', 'play', 'pause', 'ended'] as const;

export const useSound: typeof phone.useSound = () => {
  const [audio] = useState(() => new Audio());
  const [status, setStatus] = useState({ isLoaded: false, isPlaying: false });
  const requestedUrl = useRef('');

  useEffect(() => {
    const updateStatus = () =>
      setStatus({
        isLoaded: audio.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA,
        isPlaying: !audio.paused && !audio.ended,
      });
    for (const event of EVENTS) audio.addEventListener(event, updateStatus);
    return () => {
      for (const event of EVENTS) audio.removeEventListener(event, updateStatus);
      requestedUrl.current = '';
      clearAudio(audio);
    };
  }, [audio]);

  return {
    ...status,

    // An `<audio>` element can't send headers, so fetch the file first.
    async load(url, headers) {
      requestedUrl.current = url;
      clearAudio(audio);
      const response = await fetch(url, { headers });
      if (!response.ok) throw new Error(`The sound could not be loaded: ${response.status}`);
      const sound = await response.blob();
      if (requestedUrl.current !== url) return;
      await new Promise((resolve, reject) => {
        audio.addEventListener('canplay', resolve, { once: true });
        audio.addEventListener('error', () => reject(audio.error), { once: true });
        audio.src = URL.createObjectURL(sound);
      });
    },

    play: () => audio.play(),
    pause: () => audio.pause(),
  };
};

function clearAudio(audio: HTMLAudioElement): void {
  audio.pause();
  if (audio.src) URL.revokeObjectURL(audio.src);
  audio.removeAttribute('src');
  audio.load();
}
