import {
  createContext,
  type PropsWithChildren,
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { createQueue } from '@/core/queue';
import { registerSessionStore } from '@/core/session/sessionCleanup';
import {
  geocodePostcode,
  loadLocation,
  noLocation,
  normalisePostcode,
  saveLocation,
  type UserLocation,
} from './userLocation';

interface LocationContext extends UserLocation {
  /** Whether the stored location is still being read. */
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

/** Returns the user's postcode and its coordinates, which are stored on the device. */
export const useLocation = () => useContext(Context);

export function LocationProvider({ children }: PropsWithChildren) {
  const [location, setLocation] = useState(noLocation);
  const [loading, setLoading] = useState(true);
  /** Incremented at each change, so that the result of an earlier lookup can be ignored. */
  const latestChange = useRef(0);
  /** Writes run one after another, so that the latest location is stored last. */
  const [writeQueue] = useState(createQueue);

  useEffect(() => {
    let isMounted = true;
    const changeAtStart = latestChange.current;
    void loadLocation().then((stored) => {
      if (!isMounted) return;
      if (stored && latestChange.current === changeAtStart) setLocation(stored);
      setLoading(false);
    });
    return () => {
      isMounted = false;
      latestChange.current += 1;
    };
  }, []);

  async function publish(next: UserLocation, change: number): Promise<void> {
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
    const saving = publish({ ...noLocation, postcode }, change);
    if (!postcode) return saving;
    const position = await geocodePostcode(postcode);
    if (latestChange.current === change) await publish({ postcode, ...position }, change);
  }

  // The next user of this device must not see the previous user's postcode.
  const clearAtSignOut = useEffectEvent(async (isSigningOut: boolean) => {
    if (isSigningOut) await setPostcode('');
  });
  useEffect(() => registerSessionStore((isSigningOut) => clearAtSignOut(isSigningOut)), []);

  return (
    <Context value={{ ...location, loading, setPostcode, clear: () => setPostcode('') }}>{children}</Context>
  );
}
