import {
  createContext,
  type PropsWithChildren,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { createQueue } from '@/core/queue';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { registerSessionStore } from '@/core/session/sessionCleanup';
import {
  geocodePostcode,
  loadLocation,
  noLocation,
  normalisePostcode,
  type StoredLocation,
  saveLocation,
  type UserLocation,
} from './userLocation';

interface LocationContext extends UserLocation {
  /** Whether the stored location is still being read, or the coordinates of a new postcode are being looked up. */
  loading: boolean;
  /** Sets the postcode immediately, and its coordinates after a lookup. */
  setPostcode(text: string): Promise<void>;
  clear(): Promise<void>;
}

const Context = createContext<LocationContext>({
  ...noLocation,
  loading: true,
  setPostcode: async () => {},
  clear: async () => {},
});

/**
 * Returns the postcode from which distances are measured, and its coordinates. They are stored on the device, not in
 * the user's profile.
 */
export const useLocation = () => useContext(Context);

export function LocationProvider({ children }: PropsWithChildren) {
  const [location, setLocation] = useState<StoredLocation>(noLocation);
  // Stays the same after an expired session. The open screen stays too, and may filter by distance.
  const userId = useAuthStore((state) => selectCurrentUserId(state) ?? state.redirectOwner ?? undefined);
  const [loading, setLoading] = useState(true);
  /** Incremented to ignore the results of earlier lookups, and of `loadLocation`. */
  const latestChange = useRef(0);
  /** Writes run one after another, so that the latest location is stored last. */
  const [writeQueue] = useState(createQueue);

  useEffect(() => {
    const changeAtStart = latestChange.current;
    void loadLocation().then((stored) => {
      if (latestChange.current !== changeAtStart) return;
      if (stored) setLocation(stored);
      setLoading(false);
    });
    return () => {
      latestChange.current += 1;
    };
  }, []);

  async function publish(next: StoredLocation, change: number): Promise<void> {
    setLocation(next);
    const write = async () => {
      if (latestChange.current === change) await saveLocation(next);
    };
    await writeQueue.run(write).catch(() => {});
  }

  async function setPostcode(text: string) {
    latestChange.current += 1;
    const change = latestChange.current;
    const postcode = normalisePostcode(text) || null;
    setLoading(postcode !== null);
    const saving = publish({ ...noLocation, postcode, userId }, change);
    if (!postcode) return saving;
    const position = await geocodePostcode(postcode);
    if (latestChange.current !== change) return;
    setLoading(false);
    await publish({ postcode, ...position, userId }, change);
  }

  // A guest's postcode belongs to the user who signs in.
  const isUnowned = userId !== undefined && location.postcode !== null && location.userId === undefined;
  const setOwner = useEffectEvent(() => publish({ ...location, userId }, latestChange.current));
  // `useEffect` could run after the next `setPostcode`, and would then restore the earlier postcode.
  useLayoutEffect(() => {
    if (isUnowned) void setOwner();
  }, [isUnowned]);

  const clearAtSignOut = useEffectEvent(async (isSigningOut: boolean) => {
    if (isSigningOut) await setPostcode('');
  });
  useEffect(() => registerSessionStore((isSigningOut) => clearAtSignOut(isSigningOut)), []);

  // The next user of this device must not see the previous user's postcode, even if that user hasn't signed out.
  const isVisible = location.userId === undefined || location.userId === userId;
  const { postcode, latitude, longitude } = isVisible ? location : noLocation;
  return (
    <Context value={{ postcode, latitude, longitude, loading, setPostcode, clear: () => setPostcode('') }}>
      {children}
    </Context>
  );
}
