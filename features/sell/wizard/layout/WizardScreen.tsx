import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { AuctionRetailSheet } from '@/features/sell/wizard/publishing/AuctionRetailSheet';
import { usePublish } from '@/features/sell/wizard/publishing/usePublish';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { goToPreviousStep } from '@/features/sell/wizard/stepNavigation';
import { AccountNoticeContext, useLoadAccountNotice } from '@/features/sell/wizard/useAccountNotice';
import { SellWizardContext } from '@/features/sell/wizard/useSellWizard';
import { useBackPress } from '@/navigation/useBackPress';
import { usePreventLeaving } from './usePreventLeaving';
import { WizardLayout } from './WizardLayout';

interface WizardScreenProps {
  wizard: SellWizard;
  onSaveAndExit?: () => void;
  /** A button above the steps, such as "START FRESH". */
  action?: ReactNode;
}

export const WizardScreen = (props: WizardScreenProps) => (
  <SellWizardContext value={props.wizard}>
    <OpenWizard {...props} />
  </SellWizardContext>
);

function OpenWizard({ wizard, ...layoutProps }: WizardScreenProps) {
  const navigation = useNavigation();
  const handlePublish = usePublish(wizard);
  usePreventLeaving(wizard);

  function handleBack() {
    if (!goToPreviousStep(wizard)) navigation.goBack();
  }
  useBackPress(handleBack);

  return (
    <AccountNoticeContext value={useLoadAccountNotice()}>
      <WizardLayout {...layoutProps} onBack={handleBack} onPublish={handlePublish} />
      <AuctionRetailSheet />
    </AccountNoticeContext>
  );
}
