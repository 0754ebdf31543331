/*
 * Shows a placeholder while the viewer's code is loading, then the viewer, or a message if loading
 * or rendering throws. `Report` is a separate component because an error boundary catches errors
 * only from components below it.
 */
import type { ComponentProps } from 'react';
import { useDeferredImport } from '@/core/loading/useDeferredImport';
import { Skeleton } from '@/ui/Skeleton';
import type { BuyerDamageViewer } from './BuyerDamageViewer';
import { DamageViewerErrorBoundary } from './DamageViewerErrorBoundary';

/**
 * Kept outside the component, so the hook gets the same function on every render.
 */
const importViewer = () => import('./BuyerDamageViewer');

type ReportProps = ComponentProps<typeof BuyerDamageViewer>;

export const ModelPlaceholder = () => <Skeleton w="100%" h={280} r={12} />;

/** Loads the code of `BuyerDamageViewer` only when a report is rendered. */
export const DamageReport = (props: ReportProps) => (
  <DamageViewerErrorBoundary height={280} message="The damage report couldn’t be loaded. Reload the page.">
    <Report {...props} />
  </DamageViewerErrorBoundary>
);

function Report(props: ReportProps) {
  const Viewer = useDeferredImport(importViewer)?.BuyerDamageViewer;
  if (Viewer) return <Viewer {...props} />;
  // Only an explicit `false` drops the placeholder; an undefined `hasModel` still reserves the
  // space.
  return props.hasModel === false ? null : <ModelPlaceholder />;
}
