/*
 * Holds the text and error of the video link input, while the accepted links live in the wizard's
 * form. Adding a link trims the text, checks it and then moves it from this store into the form.
 */
import { createStore } from 'zustand/vanilla';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';

export const MAX_VIDEOS = 5;

interface VideoLinksState {
  videoUrlInput: string;
  videoUrlError: string | null;
}

/** The wizard keeps this store, so that an unfinished link isn't lost when the seller changes steps. */
export function createVideoLinkStore(wizard: SellWizard) {
  const store = createStore<VideoLinksState>(() => ({ videoUrlInput: '', videoUrlError: null }));
  return {
    ...store,

    handleInputChange: (videoUrlInput: string) => store.setState({ videoUrlInput, videoUrlError: null }),

    handleAddVideoUrl() {
      const link = store.getState().videoUrlInput.trim();
      const { videoUrls } = wizard.getForm();
      // Blank text or a full list leaves the input as it is and sets no error.
      if (!link || videoUrls.length >= MAX_VIDEOS) return;
      if (!/^https:\/\/\S+$/i.test(link)) {
        store.setState({ videoUrlError: 'Video links must begin with https://.' });
        return;
      }
      // A link that is already in the list still clears the input, as if it had been added.
      if (!videoUrls.includes(link)) wizard.change({ videoUrls: [...videoUrls, link] });
      store.setState({ videoUrlInput: '', videoUrlError: null });
    },

    // Matches by the exact text, as links have no ids.
    removeVideo: (link: string) =>
      wizard.change({ videoUrls: wizard.getForm().videoUrls.filter((other) => other !== link) }),
  };
}
