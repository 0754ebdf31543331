/*
 * Provides the automatic title and the AI description of a listing. `generate` asks for consent,
 * requests a text and then checks the wizard again before it writes, because the form can change
 * during both waits. Generated text goes in through `fillIn` and the seller's own through
 * `change`. Comparing the form with `filledIn` later tells the two apart.
 */
import type { NavigationProp } from '@react-navigation/native';
import { createStore } from 'zustand/vanilla';
import { type ApiEnvelope, apiClient } from '@/core/requests/apiClient';
import { rethrowAs } from '@/core/requests/errorMessages';
import { getCurrentUserId } from '@/core/session/authStore';
import { createConsentStore, ensureConsent } from '@/data/assistant/aiConsent';
import { getApplicableAnswers, vehicleTitle } from '@/features/sell/wizard/form/formValues';
import type { SellForm } from '@/features/sell/wizard/form/sellForm';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';

const MAX_TITLE_LENGTH = 120;

/**
 * The registration lookup compares the form's title with this result to decide whether the title
 * is the seller's own. A different format here therefore also changes which titles are cleared
 * with a registration.
 */
export const getAutoTitle = (form: SellForm): string => vehicleTitle(form).slice(0, MAX_TITLE_LENGTH);

/** The consent to AI in the sell wizard. AI search and the assistant use `quilloConsent`. */
export const getSellerAiConsent = () => createConsentStore(`quillo_ai_consent_v2:${getCurrentUserId()}`);

/**
 * This tells the seller what is sent, so it has to stay in step with `facts` in
 * `requestDescription`.
 */
const CONSENT_MESSAGE =
  'Quillo sends the entered vehicle data, including the registration where available, to OpenAI. For dealer accounts, Velostra separately adds the saved dealership introduction, general location and offered warranty details when supplied. Direct contact details are excluded. Review the description before publishing. Do you consent to AI processing?';

async function requestDescription(form: SellForm): Promise<string> {
  const { make, model, year, mileage, fuelType, transmission, color, features, vrm, motStatus } = form;
  const { condition, bodyType, serviceHistory, owners, engineSize } = form;
  // Only the fields named here are sent. Other answers, such as the VIN, price and location, stay
  // out of the request.
  const facts = {
    make,
    model,
    year,
    mileage,
    fuelType,
    transmission,
    color,
    features,
    vrm,
    motStatus,
    condition,
    bodyType,
    serviceHistory,
    owners,
    engineSize,
  };
  const response = await apiClient<(ApiEnvelope<{ text?: string }> & { text?: string }) | undefined>(
    '/ai/generate-description',
    { method: 'POST', body: JSON.stringify({ ...facts, aiConsentAcknowledged: true }) },
  );
  // The text may be inside the envelope's `data` or at the top level. An empty result makes
  // `generate` leave the form as it is.
  return response?.data?.text || response?.text || '';
}

type Navigation = Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>;

/** Generates the description with AI. Keeps the seller's own text, so that it can be restored. */
export function createDescriptionStore(wizard: SellWizard) {
  const store = createStore(() => ({ replacedText: '' }));

  async function generate(navigation: Navigation) {
    // Read before the first `await`, to be compared with the registration once the text has
    // arrived.
    const { vrm } = wizard.getForm();
    if (!(await ensureConsent(getSellerAiConsent(), CONSENT_MESSAGE, navigation))) return;
    // Reads the form again, so that the request includes changes made while the consent dialog was
    // open.
    const generated = await requestDescription(getApplicableAnswers(wizard.getForm())).catch(
      rethrowAs('Could not generate description. Write one manually.'),
    );
    const { form, filledIn, publishing } = wizard.getState();
    // Discard the text if the registration has changed. While `publishing` is set, the form must not change.
    if (!generated || publishing || form.vrm !== vrm) return;
    // Don't keep a text that was itself generated.
    const { description } = form;
    // If the seller has edited a generated text, it differs from `filledIn` and is kept as their
    // own.
    if (description && description !== filledIn.description) store.setState({ replacedText: description });
    wizard.fillIn({ description: generated });
  }

  return {
    ...store,
    generate,
    // Uses `change`, so the restored text isn't recorded as generated.
    restoreReplacedText: () => wizard.change({ description: store.getState().replacedText }),
  };
}
