import { StyleSheet, View } from 'react-native';
import { formatMileage, parseAmount, replaceUnderscores } from '@/core/formats';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { getApplicableAnswers } from '@/features/sell/wizard/form/formValues';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { displayDate } from '@/features/vehicle/shared/facts/displayDate';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { ReviewSection } from './ReviewSection';

export function SpecsReview() {
  const form = getApplicableAnswers(useSellForm((all) => all));
  const registrationFacts = [
    ['MOT STATUS', form.motStatus],
    ['MOT EXPIRY', displayDate(form.motExpiryDate) ?? ''],
    ['TAX STATUS', form.taxStatus],
    ['TAX DUE', displayDate(form.taxDueDate) ?? ''],
    ['FIRST REGISTERED', displayDate(form.monthOfFirstRegistration) ?? ''],
    ['LAST V5C', displayDate(form.dateOfLastV5CIssued) ?? ''],
  ] as const;
  return (
    <ReviewSection title="Technical Specs" step="DETAILS">
      <AnswerGrid
        answers={[
          ['MILEAGE', formatMileage(parseAmount(form.mileage))],
          ['FUEL', replaceUnderscores(form.fuelType)],
          ['TRANSMISSION', replaceUnderscores(form.transmission)],
          ['BHP', form.bhp],
          ['ENGINE', form.engineSize && `${form.engineSize}cc`],
          ['COLOUR', form.color],
          ['DOORS', form.doors],
          ['SEATS', form.seats],
        ]}
      />
      {form.motStatus || form.taxStatus ? (
        <AnswerGrid answers={registrationFacts.filter(([, value]) => value)} />
      ) : null}
      {form.features.length > 0 ? (
        <View style={styles.features}>
          {form.features.map((feature) => (
            <Badge key={feature}>{feature}</Badge>
          ))}
        </View>
      ) : null}
      {form.title ? (
        <View style={styles.title}>
          <AppText kind="caption">TITLE</AppText>
          <AppText kind="rowTitle">{form.title}</AppText>
        </View>
      ) : null}
    </ReviewSection>
  );
}

const styles = StyleSheet.create({
  features: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  title: { gap: 4 },
});
