/*
 * Collects the write-off status, the legal questions and the seller's confirmation that the
 * declarations are true. DeclarationSection drops the questions when they are locked but keeps the
 * acknowledgement in either case. The answers go through Field or ChipsField into the shared form,
 * and the keeper answer decides whether a relationship is asked for. The account notice decides
 * how long the confirmation text is and which status line follows it.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { settings } from '@/core/settings';
import { ChipsField } from '@/features/sell/wizard/fields/ChipsField';
import { Field } from '@/features/sell/wizard/fields/Field';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { YesNoRow } from '@/features/sell/wizard/fields/YesNoRow';
import { isFieldLocked } from '@/features/sell/wizard/form/lockedFields';
import { PARTNER_DISCLOSURE } from '@/features/sell/wizard/form/partnerDisclosure';
import { SELL_KEEPER_RELATIONSHIPS, SELL_WRITE_OFF_OPTIONS } from '@/features/sell/wizard/form/sellOptions';
import { useAccountNotice } from '@/features/sell/wizard/useAccountNotice';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { StatusNote } from '@/ui/StatusNote';
import { TextLink } from '@/ui/TextLink';
import { Radius } from '@/ui/tokens';
import { Relationship } from './Relationship';

/**
 * These names are put into the labels and status texts below, so the wording follows the settings.
 */
const { FEED_PARTNER_NAME, FEED_PRODUCT_NAME } = settings;

/**
 * Each pair holds a form field name and its question. The const assertion keeps the names as
 * literal types, so Field can tie each one to its form value. The array order is the order on
 * screen.
 */
const questions = [
  ['stolenRecovered', 'HAS THIS VEHICLE EVER BEEN REPORTED STOLEN OR RECOVERED?'],
  ['outstandingFinance', 'IS THERE CURRENTLY OUTSTANDING FINANCE ON THE VEHICLE?'],
  ['isLegalKeeper', 'ARE YOU THE LEGAL REGISTERED KEEPER OF THIS VEHICLE?'],
] as const;

export function DeclarationSection() {
  // The lock on writeOffCat stands for the whole group: when that one field is locked, the three
  // yes/no questions and the relationship are hidden with it.
  const areQuestionsLocked = isFieldLocked(useSellWizard(), 'writeOffCat');
  return (
    <SectionBox title="Write-Off & Legal Declaration">
      <StatusNote
        tone="waiting"
        icon="warning-outline"
        text="Required by law. False declarations can constitute fraud and must be reported to relevant authorities."
      />
      {areQuestionsLocked ? null : <Questions />}
      <Acknowledgement />
    </SectionBox>
  );
}

/**
 * Rendered only when the questions are unlocked. Spreading field into YesNoRow passes on the
 * value, change handler and error that Field supplies.
 */
function Questions() {
  // Compares strictly with false, so the relationship fields appear only after an explicit "no". A
  // question still unanswered does not open them, which a plain negation would do.
  const hasOtherKeeper = useSellForm((form) => form.isLegalKeeper === false);
  return (
    <>
      <ChipsField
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
      {hasOtherKeeper ? (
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

/** Without an account notice, the text includes the full partner disclosure. */
function Acknowledgement() {
  const navigation = useNavigation();
  // There are three cases: no notice, a notice that is accepted, and one that is not. The
  // confirmation text depends only on whether a notice exists, while formatNoticeStatus also looks
  // at accepted.
  const notice = useAccountNotice();
  // The same string is the visible text and the checkbox's accessibility label, so screen reader
  // users hear exactly what they confirm. An unaccepted notice already selects the short text.
  const text = notice
    ? 'I confirm that the vehicle-specific declarations above are true and accurate to the best of my knowledge.'
    : PARTNER_DISCLOSURE.text;
  // Pressing anywhere on the row, text included, flips the stored value. A failure to open the
  // partner's privacy page is swallowed, so that link then does nothing, while the other two links
  // navigate within the app.
  return (
    <View style={styles.declaration}>
      <Field name="declAcknowledged">
        {({ value, onChange, error }) => (
          <>
            <Pressable
              role="checkbox"
              aria-checked={value}
              aria-label={text}
              onPress={() => onChange(!value)}
              style={[styles.checkbox, value && styles.checked]}
            >
              <Ionicons
                name={value ? 'checkbox' : 'square'}
                size={22}
                color={value ? Colors.accent : Colors.textMuted}
              />
              <AppText kind={notice ? 'body' : 'note'} style={styles.text}>
                {text}
              </AppText>
            </Pressable>
            {error ? <AppText kind="error">{error}</AppText> : null}
          </>
        )}
      </Field>
      <AppText kind="note">{formatNoticeStatus(notice)}</AppText>
      <TextLink
        label={`Read ${FEED_PARTNER_NAME} ${FEED_PRODUCT_NAME} privacy notice`}
        onPress={() => openUrl(PARTNER_DISCLOSURE.partnerPrivacyUrl).catch(() => {})}
      />
      <TextLink label="Read Terms" onPress={() => navigation.navigate('Terms')} />
      <TextLink label="Read Privacy Policy" onPress={() => navigation.navigate('PrivacyPolicy')} />
    </View>
  );
}

/**
 * Without a notice, the line names the version of the disclosure shown above it. With one, it says
 * either that the acknowledgement is saved or that the notice still awaits review in Account
 * Terms.
 */
function formatNoticeStatus(notice: { accepted: boolean } | null): string {
  if (!notice) return `Disclosure ${PARTNER_DISCLOSURE.version}.`;
  return notice.accepted
    ? `Your account ${FEED_PRODUCT_NAME} acknowledgement is saved; it is not repeated here.`
    : `Review the ${FEED_PRODUCT_NAME} notice once in Account Terms before partner sharing.`;
}

/**
 * The flex on text lets a long declaration wrap beside the icon instead of pushing past the row's
 * edge.
 */
const styles = StyleSheet.create({
  declaration: { gap: 8 },
  checkbox: {
    flexDirection: 'row',
    gap: 12,
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
  },
  checked: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  text: { flex: 1, color: Colors.textPrimary },
});
