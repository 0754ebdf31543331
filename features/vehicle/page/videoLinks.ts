/**
 * Recognises video links by patterns in the address. An id is the first 11 matching characters
 * after a known YouTube path.
 */
const YOUTUBE_ID = /(?:youtube\.com\/(?:watch\?v=|shorts\/|embed\/)|youtu\.be\/)([\w-]{11})/;

export const extractYouTubeId = (url: string): string | null => YOUTUBE_ID.exec(url)?.[1] ?? null;

export const youTubeThumbnail = (id: string) => `https://img.youtube.com/vi/${id}/hqdefault.jpg`;

/**
 * "x.com" must start the text or follow "//", or else "netflix.com" would match.
 */
const platforms: [name: string, address: RegExp][] = [
  ['Instagram', /instagram\.com/i],
  ['Facebook', /facebook\.com|fb\.watch/i],
  ['X', /(^|\/\/)x\.com|twitter\.com/i],
];

export const getVideoPlatformLabel = (url: string): string =>
  platforms.find(([, address]) => address.test(url))?.[0] ?? 'Video';
