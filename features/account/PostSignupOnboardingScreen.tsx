/*
 * Leads a newly signed-up user through the steps that `getOnboardingSteps` picks, one at a time.
 * Each step reports that it is done, and the index moves on to the next. The contact details are
 * held here between their step and the guide, which receives them together with the account role.
 */
import { useState } from 'react';
import { useAuthStore } from '@/core/session/authStore';
import { AuthLayout } from './form/AuthLayout';
import { ContactStep } from './onboarding/ContactStep';
import type { ContactDetails } from './onboarding/contactRules';
import { EmailStep } from './onboarding/EmailStep';
import { GuideStep } from './onboarding/GuideStep';
import { NameStep } from './onboarding/NameStep';
import { getOnboardingSteps } from './onboarding/onboardingSteps';
import { StepDots } from './onboarding/StepDots';

/** The steps are chosen once. Saving a step changes the user, but must not change the other steps. */
export function PostSignupOnboardingScreen() {
  const [{ steps, role }] = useState(() => {
    const { user, accountRole } = useAuthStore.getState();
    return { steps: getOnboardingSteps(user), role: accountRole };
  });
  const [index, setIndex] = useState(0);
  const [contact, setContact] = useState<ContactDetails>();
  const step = steps[index];
  // The index has no upper limit. `GuideStep` is the one step that gets no `onDone`, so it never
  // moves the index.
  const goToNextStep = () => setIndex(index + 1);

  return (
    // The key makes each step start at the top.
    <AuthLayout key={step}>
      <StepDots position={index + 1} count={steps.length} />
      {step === 'name' ? <NameStep onDone={goToNextStep} /> : null}
      {step === 'email' ? <EmailStep onDone={goToNextStep} /> : null}
      {step === 'contact' ? (
        <ContactStep
          onDone={(details) => {
            // Both updates land in the same render. The guide is rendered only with contact
            // details, so the contact step has to come before it.
            setContact(details);
            goToNextStep();
          }}
        />
      ) : null}
      {step === 'guide' && contact ? <GuideStep role={role} contact={contact} /> : null}
    </AuthLayout>
  );
}
