/*
 * Enters a link in a wizard that already has three videos, then compares both the form's links and
 * the store's own state. Using a real wizard shows that accepted links end up in the form, while
 * rejected text stays in the store.
 */
import { createSellForm } from '@/features/sell/wizard/form/formValues';
import { createSellWizard } from '@/features/sell/wizard/sellWizard';
import { createVideoLinkStore } from './videoLinkStore';

const savedLinks = ['https://x.com/1', 'https://x.com/2', 'https://x.com/3'];

// The columns are the typed text, then the expected links, input and error. A duplicate clears the
// input without being added again.
test.each([
  ['  https://youtu.be/a ', [...savedLinks, 'https://youtu.be/a'], '', null],
  [savedLinks[0], savedLinks, '', null],
  [' ', savedLinks, ' ', null],
  ['http://youtu.be/a', savedLinks, 'http://youtu.be/a', 'Video links must begin with https://.'],
  ['youtu.be/a', savedLinks, 'youtu.be/a', 'Video links must begin with https://.'],
])(
  'adds the link "%s", or keeps it in the input with an error',
  (input = '', videoUrls, videoUrlInput, videoUrlError) => {
    const wizard = createSellWizard({ ...createSellForm({}), videoUrls: savedLinks });
    const videos = wizard.getStore(createVideoLinkStore);
    videos.handleInputChange(input);
    videos.handleAddVideoUrl();
    expect(wizard.getForm().videoUrls).toEqual(videoUrls);
    expect(videos.getState()).toEqual({ videoUrlInput, videoUrlError });
  },
);
