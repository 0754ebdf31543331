import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createVideoLinkStore } from './videoLinkStore';

const held = ['https://x.com/1', 'https://x.com/2', 'https://x.com/3'];

test.each([
  ['  https://youtu.be/a ', [...held, 'https://youtu.be/a'], '', null],
  [held[0], held, '', null],
  [' ', held, ' ', null],
  ['http://youtu.be/a', held, 'http://youtu.be/a', 'Video links must begin with https://.'],
  ['youtu.be/a', held, 'youtu.be/a', 'Video links must begin with https://.'],
])('"%s" is added, or stays with the reason', (input = '', videoUrls, videoUrlInput, videoUrlError) => {
  const wizard = createSellWizard({ ...createSellForm({}), videoUrls: held });
  const videos = wizard.part(createVideoLinkStore);
  videos.type(input);
  videos.handleAddVideoUrl();
  expect(wizard.getForm().videoUrls).toEqual(videoUrls);
  expect(videos.getState()).toEqual({ videoUrlInput, videoUrlError });
});
