import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { settings } from '@/core/settings';
import { Field } from '@/features/sell/wizard/fields/Field';
import { PickAnswer } from '@/features/sell/wizard/fields/PickAnswer';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { YesNoRow } from '@/features/sell/wizard/fields/YesNoRow';
import { PARTNER_DISCLOSURE } from '@/features/sell/wizard/form/partnerDisclosure';
import { SELL_KEEPER_RELATIONSHIPS, SELL_WRITE_OFF_OPTIONS } from '@/features/sell/wizard/form/sellOptions';
import { isSettled } from '@/features/sell/wizard/form/settled';
import { useAccountNotice } from '@/features/sell/wizard/useAccountNotice';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { openAddress } from '@/platform/openAddress';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { StateNote } from '@/ui/StateNote';
import { TextLink } from '@/ui/TextLink';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { Relationship } from './Relationship';

const { FEED_PARTNER_NAME, FEED_PRODUCT_NAME } = settings;

const questions = [
  ['stolenRecovered', 'HAS THIS VEHICLE EVER BEEN REPORTED STOLEN OR RECOVERED?'],
  ['outstandingFinance', 'IS THERE CURRENTLY OUTSTANDING FINANCE ON THE VEHICLE?'],
  ['isLegalKeeper', 'ARE YOU THE LEGAL REGISTERED KEEPER OF THIS VEHICLE?'],
] as const;

export function DeclarationSection() {
  const isAnswered = isSettled(useSellWizard(), 'writeOffCat');
  return (
    <SectionBox title="Write-Off & Legal Declaration">
      <StateNote
        tone="waiting"
        icon="warning-outline"
        text="Required by law. False declarations can constitute fraud and must be reported to relevant authorities."
      />
      {isAnswered ? null : <Questions />}
      <Acknowledgement />
    </SectionBox>
  );
}

function Questions() {
  const isSomebodyElses = useSellForm((form) => form.isLegalKeeper === false);
  return (
    <>
      <PickAnswer
        required
        name="writeOffCat"
        label="INSURANCE WRITE-OFF STATUS"
        options={SELL_WRITE_OFF_OPTIONS}
      />
      {questions.map(([name, question]) => (
        <Field key={name} name={name}>
          {(field) => <YesNoRow required label={question} {...field} />}
        </Field>
      ))}
      {isSomebodyElses ? (
        <Relationship
          select="notOwnerRelSelect"
          other="notOwnerRelOther"
          label="RELATIONSHIP TO THE REGISTERED KEEPER"
          placeholder="Describe your relationship"
          options={SELL_KEEPER_RELATIONSHIPS}
        />
      ) : null}
    </>
  );
}

/** Who hasn't been told about the partner in their account is told here, for this listing. */
function Acknowledgement() {
  const navigation = useNavigation();
  const notice = useAccountNotice();
  const words = notice
    ? 'I confirm that the vehicle-specific declarations above are true and accurate to the best of my knowledge.'
    : PARTNER_DISCLOSURE.text;
  return (
    <View style={styles.declaration}>
      <Field name="declAcknowledged">
        {({ value, onChange, error }) => (
          <>
            <Pressable
              role="checkbox"
              aria-checked={value}
              aria-label={words}
              onPress={() => onChange(!value)}
              style={[styles.tick, value && styles.ticked]}
            >
              <Ionicons
                name={value ? 'checkbox' : 'square'}
                size={22}
                color={value ? Colors.accent : Colors.textMuted}
              />
              <Words kind={notice ? 'body' : 'note'} style={styles.words}>
                {words}
              </Words>
            </Pressable>
            {error ? <Words kind="fault">{error}</Words> : null}
          </>
        )}
      </Field>
      <Words kind="note">{standing(notice)}</Words>
      <TextLink
        label={`Read ${FEED_PARTNER_NAME} ${FEED_PRODUCT_NAME} privacy notice`}
        onPress={() => openAddress(PARTNER_DISCLOSURE.partnerPrivacyUrl).catch(() => {})}
      />
      <TextLink label="Read Terms" onPress={() => navigation.navigate('Terms')} />
      <TextLink label="Read Privacy Policy" onPress={() => navigation.navigate('PrivacyPolicy')} />
    </View>
  );
}

function standing(notice: { accepted: boolean } | null): string {
  if (!notice) return `Disclosure ${PARTNER_DISCLOSURE.version}.`;
  return notice.accepted
    ? `Your account ${FEED_PRODUCT_NAME} acknowledgement is saved; it is not repeated here.`
    : `Review the ${FEED_PRODUCT_NAME} notice once in Account Terms before partner sharing.`;
}

const styles = StyleSheet.create({
  declaration: { gap: 8 },
  tick: {
    flexDirection: 'row',
    gap: 12,
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
  },
  ticked: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  words: { flex: 1, color: Colors.textPrimary },
});
