/*
 * Renders a fixed note, without props or state, that tells staff which matters their dealership
 * owner manages.
 */
import { StatusNote } from '@/ui/StatusNote';

export const StaffAccessNote = () => (
  <StatusNote
    tone="planned"
    icon="people-outline"
    title="Your business manages service access"
    text="Your dealership owner manages service approvals, insurance, payouts and your job permissions. Find jobs and My work show the work available to your business role."
  />
);
