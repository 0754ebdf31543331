import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { withTimeout } from '@/core/requests/timeouts';
import { getAccessToken } from '@/core/session/authClient';
import { settings } from '@/core/settings';
import { useSound } from '@/platform/audio';

const LOAD_TIMEOUT_MS = 60_000;

/** The server knows the texts of the tour, so the URL contains a digest instead of the text. */
async function getNarrationRequest(text: string) {
  const digest = await digestStringAsync(CryptoDigestAlgorithm.SHA256, text);
  const token = await getAccessToken();
  if (!token) throw new Error('The narration needs a signed-in user.');
  return {
    url: `${settings.API_BASE_URL}/ai/tour-narration/${digest}`,
    headers: { Authorization: `Bearer ${token}` },
  };
}

/** Loads and plays the narration of `text` when `isEnabled` is set, and a new one when the text changes. */
export function useNarration(text: string, isEnabled: boolean) {
  const { isLoaded, isPlaying, load, play, pause } = useSound();
  const [hasFailed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    if (!isEnabled) return;
    let isCurrent = true;
    setFailed(false);

    async function loadAndPlay() {
      const { url, headers } = await getNarrationRequest(text);
      if (!isCurrent) return;
      await load(url, headers);
      if (isCurrent && AppState.currentState !== 'background') await play();
    }
    withTimeout(LOAD_TIMEOUT_MS, loadAndPlay()).catch(() => {
      if (isCurrent) setFailed(true);
      isCurrent = false;
    });

    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') pause();
    });
    return () => {
      isCurrent = false;
      subscription.remove();
      pause();
    };
  }, [text, isEnabled, attempt]);

  return {
    hasFailed,
    isLoaded,
    isPlaying,
    toggle() {
      if (hasFailed) setAttempt(attempt + 1);
      else if (isPlaying) pause();
      else play().catch(() => setFailed(true));
    },
  };
}
