/*
 * Shows how an action ended: the error if there is one, otherwise the notice, and nothing if both
 * are empty.
 */
import { ErrorBanner } from './ErrorBanner';
import { StatusNote } from './StatusNote';

interface ActionResultProps {
  notice: string | null;
  error: string | null;
}

export const ActionResult = ({ notice, error }: ActionResultProps) =>
  error ? (
    <ErrorBanner message={error} />
  ) : notice ? (
    <StatusNote isAlert tone="good" icon="checkmark-circle" text={notice} />
  ) : null;
