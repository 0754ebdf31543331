import type { SurfacePoint } from '@/data/listings/damageApi';
import type { PageCall } from '@/platform/WebFrame';
import { type DamagePin, validPoint } from './damagePins';

/** The position of a pin, in percent of the 3D view from its top left corner. */
export interface ZonePosition {
  id: string;
  x: number;
  y: number;
  visible: boolean;
}

type ViewerMessage =
  | { type: 'viewerReady' | 'viewerError' | 'modelReady' }
  | { type: 'surfaceTap'; point: SurfacePoint }
  | { type: 'zonePositions'; positions: ZonePosition[] };

function parse(text: string): Record<string, unknown> | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

export function parseViewerMessage(text: string): ViewerMessage | null {
  const message = parse(text);
  switch (message?.type) {
    case 'viewerReady':
    case 'viewerError':
    case 'modelReady':
      return { type: message.type };
    case 'surfaceTap':
      return validPoint(message.point) ? { type: message.type, point: message.point } : null;
    case 'zonePositions':
      return Array.isArray(message.positions) ? { type: message.type, positions: message.positions } : null;
    default:
      return null;
  }
}

/** Returns only what the page needs, so that changes in other fields of a pin aren't sent to the page. */
export const serializePins = (pins: readonly DamagePin[]) =>
  JSON.stringify(pins.map(({ id, point: { fx, fy, fz } }) => ({ id, fx, fy, fz })));

const CHUNK_SIZE = 65_536;

export function createModelCalls(text: string): PageCall[] {
  const chunks = text.match(new RegExp(`[^]{1,${CHUNK_SIZE}}`, 'g'));
  if (!chunks) throw new Error('The model is empty');
  return [
    ['beginModel', chunks.length],
    ...chunks.map((chunk, index): PageCall => ['appendModelChunk', index, chunk]),
  ];
}
