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
  /** The stored location hasn't been read yet. */
  loading: boolean;
  /** Takes the postcode at once; its position follows. */
  setPostcode(text: string): Promise<void>;
  clear(): Promise<void>;
}

const Context = createContext<LocationContext>({
  ...noLocation,
  loading: true,
  setPostcode: async () => {},
  clear: async () => {},
});

/** Where the user is, as they have told by a postcode. This device remembers it. */
export const useLocation = () => useContext(Context);

export function LocationProvider({ children }: PropsWithChildren) {
  const [location, setLocation] = useState(noLocation);
  const [loading, setLoading] = useState(true);
  /** The number of the newest change. Whatever an older one still brings is dropped. */
  const newest = useRef(0);
  /** One write after another, so that the newest is the one that stays. */
  const [writes] = useState(createQueue);

  useEffect(() => {
    let isMounted = true;
    const atStart = newest.current;
    void loadLocation().then((stored) => {
      if (!isMounted) return;
      if (stored && newest.current === atStart) setLocation(stored);
      setLoading(false);
    });
    return () => {
      isMounted = false;
      newest.current += 1;
    };
  }, []);

  async function publish(next: UserLocation, change: number): Promise<void> {
    setLocation(next);
    const write = async () => {
      if (newest.current === change) await saveLocation(next);
    };
    await writes.run(write).catch(() => {});
  }

  async function setPostcode(text: string) {
    newest.current += 1;
    const change = newest.current;
    const postcode = normalisePostcode(text) || null;
    const written = publish({ ...noLocation, postcode }, change);
    if (!postcode) return written;
    const position = await geocodePostcode(postcode);
    if (newest.current === change) await publish({ postcode, ...position }, change);
  }

  // The next person on this device isn't to read where this one lives.
  const forget = useEffectEvent(async (isLeaving: boolean) => {
    if (isLeaving) await setPostcode('');
  });
  useEffect(() => registerSessionStore((isLeaving) => forget(isLeaving)), []);

  return (
    <Context value={{ ...location, loading, setPostcode, clear: () => setPostcode('') }}>{children}</Context>
  );
}
