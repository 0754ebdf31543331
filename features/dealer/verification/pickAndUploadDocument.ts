import { type KycDocument, uploadKycDocument } from '@/data/dealership/dealerKyc';
import { assertValidDocument, convertAndCompress } from '@/data/uploads';
import { type PickedDocument, pickDocument } from '@/platform/documentPicker';
import { pickPhotos } from '@/platform/photoPicker';

async function pickFile(kind: KycDocument['kind']): Promise<Omit<PickedDocument, 'name'> | undefined> {
  if (kind === 'pdf') return pickDocument(['application/pdf', 'image/*']);
  const [uri] = await pickPhotos();
  return uri ? { uri, type: 'image/jpeg' } : undefined;
}

/** Returns the URL of the uploaded document, or `undefined` if the user cancels. */
export async function pickAndUploadDocument({ field, kind }: KycDocument): Promise<string | undefined> {
  const file = await pickFile(kind);
  if (!file) return undefined;
  const isPicture = file.type.startsWith('image/');
  // Pictures don't need this check, because `convertAndCompress` converts them to a compressed JPEG.
  if (!isPicture) assertValidDocument(file);
  return uploadKycDocument(field, {
    uri: isPicture ? await convertAndCompress(file.uri) : file.uri,
    name: `${field}-${Date.now()}.${isPicture ? 'jpg' : 'pdf'}`,
    type: isPicture ? 'image/jpeg' : 'application/pdf',
  });
}
