import { StatusNote } from '@/ui/StatusNote';

/** Why the vehicle can't be changed, and what its seller can do instead. */
export const LockedNote = () => (
  <StatusNote
    tone="planned"
    icon="lock-closed-outline"
    text="Somebody has bid for this vehicle or agreed a price, so its details, photos and damage stay as they saw them. Add what has come up to the description."
  />
);
