import type * as phone from './imageFile';

async function decode(uri: string): Promise<ImageBitmap> {
  const file = await (await fetch(uri)).blob();
  try {
    return await createImageBitmap(file, { imageOrientation: 'from-image' });
  } catch {
    throw new Error('This browser can’t open this photo. Please choose a JPEG or PNG.');
  }
}

export const decodeImage: typeof phone.decodeImage = async (uri) => {
  const image = await decode(uri);
  const canvas = document.createElement('canvas');
  canvas.width = image.width;
  canvas.height = image.height;
  const context = canvas.getContext('2d');
  if (context) {
    // JPEGs have no transparency, so transparent parts would become black.
    context.fillStyle = '#fff';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(image, 0, 0);
  }
  image.close();
  return {
    async saveJpeg(quality) {
      const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
      if (!jpeg) throw new Error('This photo is too large for this browser.');
      return URL.createObjectURL(jpeg);
    },
    release() {
      canvas.width = 0;
    },
  };
};
