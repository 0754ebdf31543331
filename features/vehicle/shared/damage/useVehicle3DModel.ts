import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { SurfacePoint } from '@/data/listings/damageApi';
import type { WebFrameHandle } from '@/platform/WebFrame';
import type { DamageModelKey, DamagePin } from './damagePins';
import { useScrollLockStore } from './scrollLockStore';
import { loadGlbBase64, loadViewerHtml } from './viewerFiles';
import { createModelCalls, parseViewerMessage, serializePins, type ZonePosition } from './viewerMessages';

const MODEL_TIMEOUT_MS = 45_000;

/** "unavailable": the files of the viewer's page couldn't be read. "failed": any other error, or a timeout. */
type Progress = 'loading' | 'ready' | 'failed' | 'unavailable';

const noPositions: ReadonlyMap<string, ZonePosition> = new Map();

/** Loads a 3D model into the page in `frame`, and handles the messages from that page. */
export function useVehicle3DModel(
  frame: RefObject<WebFrameHandle | null>,
  model: DamageModelKey,
  pins: readonly DamagePin[],
  onSurfaceTap?: (point: SurfacePoint) => void,
) {
  const [pageKey, setPageKey] = useState(0);
  const [html, setHtml] = useState<string | null>(null);
  const [progress, setProgress] = useState<Progress>('loading');
  const [positions, setPositions] = useState(noPositions);
  const setLocked = useScrollLockStore((lock) => lock.setLocked);
  // `sendModel` ignores the result of a load that began before this number changed.
  const attempt = useRef(0);
  const isRequested = useRef(false);
  // A ref, because the page sends the first positions right after "modelReady", before React renders again.
  const isReady = useRef(false);

  const zones = serializePins(pins);
  const isEditable = Boolean(onSurfaceTap);
  const latest = useRef({ zones, isEditable });
  useEffect(() => {
    latest.current = { zones, isEditable };
  }, [zones, isEditable]);

  function reset(next: Progress) {
    attempt.current += 1;
    isReady.current = false;
    setProgress(next);
    setPositions(noPositions);
    setLocked(false);
  }

  useEffect(() => {
    let isCancelled = false;
    loadViewerHtml().then(
      (text) => !isCancelled && setHtml(text),
      () => !isCancelled && setProgress('unavailable'),
    );
    return () => {
      isCancelled = true;
      attempt.current += 1;
    };
  }, [pageKey]);

  const handleTimeout = useEffectEvent(() => reset('failed'));
  useEffect(() => {
    if (progress !== 'loading') return;
    const timer = setTimeout(() => handleTimeout(), MODEL_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [pageKey, progress]);

  useEffect(() => {
    if (html) frame.current?.call(['setZones', zones], ['setEditable', isEditable]);
  }, [frame, html, zones, isEditable]);

  useEffect(() => () => setLocked(false), [setLocked]);

  function sendModel() {
    if (isRequested.current) return;
    isRequested.current = true;
    const currentAttempt = attempt.current;
    const send = (text: string) => {
      for (const call of createModelCalls(text)) frame.current?.call(call);
      const { zones, isEditable } = latest.current;
      frame.current?.call(['setZones', zones], ['setEditable', isEditable], ['finishModel']);
    };
    loadGlbBase64(model)
      .then((text) => attempt.current === currentAttempt && send(text))
      .catch(() => attempt.current === currentAttempt && reset('failed'));
  }

  function handleMessage(text: string) {
    const message = parseViewerMessage(text);
    if (message?.type === 'viewerReady') sendModel();
    if (message?.type === 'viewerError') reset('failed');
    if (message?.type === 'modelReady') {
      // This also removes the error if "modelReady" arrives after the timeout.
      isReady.current = true;
      setProgress('ready');
    }
    if (!isReady.current) return;
    if (message?.type === 'surfaceTap') onSurfaceTap?.(message.point);
    if (message?.type === 'zonePositions')
      setPositions(new Map(message.positions.map((position) => [position.id, position])));
  }

  function retry() {
    reset('loading');
    isRequested.current = false;
    setHtml(null);
    setPageKey(pageKey + 1);
  }

  return {
    /** Use this as the `key` of the `WebFrame`, so that a retry loads a new page. */
    pageKey,
    html,
    progress,
    positions,
    handleMessage,
    retry,
    handleFailure: () => reset('failed'),
    handleLoading(isLoading: boolean) {
      if (!isLoading) frame.current?.call(['reportViewerReady']);
    },
    handleTouch: (isTouched: boolean) => setLocked(isTouched && progress === 'ready'),
  };
}
