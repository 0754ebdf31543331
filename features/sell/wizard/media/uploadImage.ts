import { useAuthStore } from '@/core/session/authStore';
import { uploadToStorage } from '@/data/uploads';

/** Puts a recompressed photo into the seller's folder of its group. Gives its address. */
export const uploadImage = (
  file: string,
  category: 'exterior' | 'interior' | 'damage',
  index: number,
): Promise<string> => {
  const owner = useAuthStore.getState().user?.id ?? 'anon';
  return uploadToStorage(file, 'listings', `${owner}/${category}/${Date.now()}-${index}.jpg`);
};
