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

/** Completes a new account. What the steps save changes the user, but not the way that lies ahead. */
export function PostSignupOnboardingScreen() {
  const [{ steps, role }] = useState(() => {
    const { user, accountRole } = useAuthStore.getState();
    return { steps: getOnboardingSteps(user), role: accountRole };
  });
  const [index, setIndex] = useState(0);
  const [contact, setContact] = useState<ContactDetails>();
  const step = steps[index];
  const goToNextStep = () => setIndex(index + 1);

  return (
    // Each step is a page of its own, shown from its top.
    <AuthLayout key={step}>
      <StepDots position={index + 1} count={steps.length} />
      {step === 'name' ? <NameStep onDone={goToNextStep} /> : null}
      {step === 'email' ? <EmailStep onDone={goToNextStep} /> : null}
      {step === 'contact' ? (
        <ContactStep
          onDone={(details) => {
            setContact(details);
            goToNextStep();
          }}
        />
      ) : null}
      {step === 'guide' && contact ? <GuideStep role={role} contact={contact} /> : null}
    </AuthLayout>
  );
}
