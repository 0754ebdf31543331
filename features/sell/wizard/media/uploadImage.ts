import { useAuthStore } from '@/core/session/authStore';
import { uploadToStorage } from '@/data/uploads';

/** Uploads a compressed photo to the user's folder for this category. Returns its public URL. */
export const uploadImage = (
  file: string,
  category: 'exterior' | 'interior' | 'damage',
  index: number,
): Promise<string> => {
  const owner = useAuthStore.getState().user?.id ?? 'anon';
  return uploadToStorage(file, 'listings', `${owner}/${category}/${Date.now()}-${index}.jpg`);
};
