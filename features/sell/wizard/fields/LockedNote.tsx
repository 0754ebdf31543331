import { StatusNote } from '@/ui/StatusNote';

export const LockedNote = () => (
  <StatusNote
    tone="planned"
    icon="lock-closed-outline"
    text="Someone has bid on this vehicle or agreed a price, so you can’t change its details, photos or damage. Add anything new to the description."
  />
);
