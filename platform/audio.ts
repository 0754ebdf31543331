import { type AudioStatus, setAudioModeAsync, useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';

/** A sound from the network, for as long as its component is there. */
export function useSound() {
  const player = useAudioPlayer();
  const { isLoaded, playing } = useAudioPlayerStatus(player);
  return {
    isLoaded,
    isPlaying: isLoaded && playing,

    /** Takes the place of the sound before. It doesn't play by itself. */
    async load(url: string, headers: Record<string, string>): Promise<void> {
      player.pause();
      // Somebody who asks for a voice wants to hear it on a muted phone too.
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

    /** Goes on where the sound was paused, or begins again after its end. */
    async play(): Promise<void> {
      const { currentTime, duration } = player;
      if (duration > 0 && currentTime >= duration - 0.1) await player.seekTo(0);
      player.play();
    },

    pause(): void {
      try {
        player.pause();
      } catch {
        // The player goes first when its component leaves, and its sound with it.
      }
    },
  };
}
