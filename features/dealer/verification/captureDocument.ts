import { type KycDocument, uploadKycDocument } from '@/data/dealership/dealerKyc';
import { chooseDocument, convertAndCompress } from '@/data/uploads';
import { pickPhotos } from '@/platform/photoPicker';

async function choose(kind: KycDocument['kind']): Promise<{ uri: string; type: string } | undefined> {
  if (kind === 'pdf') return chooseDocument();
  const [uri] = await pickPhotos();
  return uri ? { uri, type: 'image/jpeg' } : undefined;
}

/** Lets the dealer choose a document and sends it. Gives its link, or nothing when they leave without choosing. */
export async function captureDocument({ field, kind }: KycDocument): Promise<string | undefined> {
  const chosen = await choose(kind);
  if (!chosen) return undefined;
  const isPicture = chosen.type.startsWith('image/');
  return uploadKycDocument(field, {
    uri: isPicture ? await convertAndCompress(chosen.uri) : chosen.uri,
    name: `${field}-${Date.now()}.${isPicture ? 'jpg' : 'pdf'}`,
    type: isPicture ? 'image/jpeg' : 'application/pdf',
  });
}
