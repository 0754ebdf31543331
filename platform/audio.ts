import { type AudioStatus, setAudioModeAsync, useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';

export function useSound() {
  const player = useAudioPlayer();
  const { isLoaded, playing } = useAudioPlayerStatus(player);
  return {
    isLoaded,
    isPlaying: isLoaded && playing,

    /** Replaces the previous sound, without playing the new one. */
    async load(url: string, headers: Record<string, string>): Promise<void> {
      player.pause();
      // The user has asked to hear this, so also play it on a muted phone.
      await setAudioModeAsync({ playsInSilentMode: true });
      player.replace({ uri: url, headers });
      await new Promise<void>((resolve, reject) => {
        const subscription = player.addListener('playbackStatusUpdate', (status: AudioStatus) => {
          if (!status.isLoaded && !status.error) return;
          subscription.remove();
          if (status.error) reject(new Error(status.error));
          else resolve();
        });
      });
    },

    /** Starts or continues the sound. If it has ended, it starts again from the beginning. */
    async play(): Promise<void> {
      const { currentTime, duration } = player;
      if (duration > 0 && currentTime >= duration - 0.1) await player.seekTo(0);
      player.play();
    },

    pause(): void {
      try {
        player.pause();
      } catch {
        // On unmount, `useAudioPlayer` may have released the player already.
      }
    },
  };
}
