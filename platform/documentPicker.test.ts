import { getDocumentAsync } from 'expo-document-picker';
import { pickDocument } from './documentPicker';

jest.mock('expo-document-picker');

test('returns an empty type if Android doesn’t know it', async () => {
  const asset = {
    uri: 'content://files/1',
    name: 'VAT certificate',
    mimeType: null as never,
    lastModified: 0,
  };
  jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets: [asset] });
  expect(await pickDocument([])).toMatchObject({ name: 'VAT certificate', type: '' });
});
