/**
 * Synthesises a five-note melody and packs it as a mono 16-bit WAV file. The same digits give the
 * same bytes, as nothing is random.
 */
const RATE = 16_000;
const NOTE_SECONDS = 0.32;
const RING_SECONDS = 0.9;
const NOTES = 5;
/** A pentatonic scale in hertz. */
const tones = [392, 440, 523.25, 587.33, 659.25];

/** Returns a WAV file with a short melody, which depends on the hexadecimal `digits`. */
export function createChime(digits: string): Buffer {
  // Room for five note starts and a full ring: 16,000 × (5 × 0.32 + 0.9) = 40,000 samples.
  const samples = new Float64Array(Math.round(RATE * (NOTES * NOTE_SECONDS + RING_SECONDS)));
  for (let note = 0; note < NOTES; note += 1) {
    // The digit "a" is 10, and 10 % 5 = 0 gives 392 Hz. A missing or invalid digit gives `NaN`,
    // hence the fallback to 440.
    const tone = tones[Number.parseInt(digits.charAt(note), 16) % tones.length] ?? 440;
    const start = Math.round(note * NOTE_SECONDS * RATE);
    for (let index = 0; index < RING_SECONDS * RATE; index += 1) {
      const time = index / RATE;
      const loudness = Math.min(1, time * 80) * Math.exp(-5 * time) * 0.22;
      const wave = Math.sin(2 * Math.PI * tone * time) + 0.3 * Math.sin(4 * Math.PI * tone * time);
      // Adds instead of assigning, because a note rings for 0.9 s and the next starts after 0.32
      // s.
      samples[start + index] = (samples[start + index] ?? 0) + loudness * wave;
    }
  }

  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((sample, index) => {
    file.writeInt16LE(Math.round(Math.max(-1, Math.min(1, sample)) * 32_767), 44 + index * 2);
  });
  return file;
}
