/*
 * Puts a wizard into context and joins its frame to publishing and to the ways out. The frame's
 * `onBack` and `useBackPress` share one handler, which first tries to go back within the wizard.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { AuctionRetailSheet } from '../publishing/AuctionRetailSheet';
import { usePublish } from '../publishing/usePublish';
import type { SellWizard } from '../sellWizard';
import { SellWizardContext } from '../useSellWizard';
import { stepBack } from '../wizardMoves';
import { useBackPress } from './useBackPress';
import { useLeaving } from './useLeaving';
import { WizardFrame } from './WizardFrame';

interface WizardScreenProps {
  wizard: SellWizard;
  onSaveAndExit?: () => void;
  /** Stands under the stepper. */
  action?: ReactNode;
}

/** A wizard on the screen, with all that leads out of it. */
export const WizardScreen = (props: WizardScreenProps) => (
  <SellWizardContext value={props.wizard}>
    <OpenWizard {...props} />
  </SellWizardContext>
);

/**
 * A separate component because `useLeaving` reads the wizard's state through the context, which a
 * parent must provide.
 */
function OpenWizard({ wizard, ...frame }: WizardScreenProps) {
  const navigation = useNavigation();
  const handlePublish = usePublish(wizard);
  useLeaving(wizard);

  function handleBack() {
    // `goBack` is also subject to `useLeaving`, which can hold the screen open.
    if (!stepBack(wizard)) navigation.goBack();
  }
  useBackPress(handleBack);

  return (
    <>
      <WizardFrame {...frame} onBack={handleBack} onPublish={handlePublish} />
      <AuctionRetailSheet />
    </>
  );
}
