/*
 * Shows an unfolded application and collects the decisions on it. All that can be edited is in
 * `review`, which the parent holds: a press on a business type or a change in a FieldDecision
 * builds a new review, hands it to `onChange` and shows up once it comes back as a prop. The
 * chosen business type determines which fields are listed. `onSubmit` carries no data, so the
 * parent submits the review it holds.
 */
import { StyleSheet, View } from 'react-native';
import { formatDate } from '@/core/formats';
import { type DealerBusinessType, normalizeBusinessType } from '@/data/dealership/dealerKyc';
import { fmtDateTime } from '@/features/admin/kit/adminFormats';
import { LabelledValue } from '@/features/admin/kit/LabelledValue';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { FieldDecision } from './FieldDecision';
import {
  getReviewFields,
  KYC_REVIEW_CATEGORIES,
  type KycReview,
  type PendingKyc,
  withBusinessType,
} from './kycReviewRules';

/**
 * The order here is the order of the buttons.
 */
const businessTypes: [DealerBusinessType, string][] = [
  ['PRIVATE_LIMITED', 'Registered Company'],
  ['SOLE_PROPRIETORSHIP', 'Sole Trader'],
];

interface KycReviewBodyProps {
  review: KycReview;
  isSubmitting: boolean;
  /**
   * Gets a complete new review, not just the part that changed.
   */
  onChange: (review: KycReview) => void;
  onSubmit: () => void;
}

/**
 * A field without a decision counts as approved with an empty note. A change is merged in the
 * order default, earlier decision, change, so the later ones win. For example, `{ status:
 * 'REJECTED' }` on an untouched field gives REJECTED with an empty note, and `{ note: 'Blurred' }`
 * after that keeps REJECTED. The type buttons and the fields are disabled during submission, so
 * that the review can't change under way.
 */
export function KycReviewBody({ review, isSubmitting, onChange, onSubmit }: KycReviewBodyProps) {
  // `businessType` is the admin's choice and may differ from the one in `kyc`, in which case the
  // pending correction is pointed out. `changed` holds labels rather than ids, because they are
  // also listed in the note at the top. The fields are therefore matched by label, which must stay
  // the same in both places.
  const { kyc, businessType, decisions, changed } = review;
  // Worked out on each render, so the list follows as soon as another business type is chosen.
  // Whether the dealer is VAT registered comes from the application and can't be edited here.
  const fields = getReviewFields(businessType, kyc.vatRegistered);
  return (
    <View style={styles.body}>
      {changed.length > 0 ? (
        <StatusNote
          isAlert
          tone="waiting"
          icon="refresh-outline"
          text={`The dealer has changed this since you opened it: ${changed.join(', ')}. Check it again before you decide.`}
        />
      ) : null}
      <SideBySide>
        <LabelledValue label="Representative Role">{kyc.representativePosition || '—'}</LabelledValue>
        <LabelledValue label="Submitted On">{fmtDateTime(kyc.submittedAt)}</LabelledValue>
      </SideBySide>
      <View style={styles.section}>
        <AppText kind="caption">Business type</AppText>
        <AppText kind="note">
          Admin can correct the business type from the evidence provided. The change is saved with the KYC
          decision.
        </AppText>
        <SideBySide>
          {businessTypes.map(([type, label]) => (
            <Button
              key={type}
              size="sm"
              style={styles.filling}
              variant={type === businessType ? 'primary' : 'outline'}
              label={label}
              disabled={isSubmitting}
              onPress={() => onChange(withBusinessType(review, type))}
            />
          ))}
        </SideBySide>
        {businessType === normalizeBusinessType(kyc.businessType) ? null : (
          <AppText kind="fact" style={styles.correction}>
            Admin correction pending
          </AppText>
        )}
        {businessType === 'SOLE_PROPRIETORSHIP' ? (
          <AppText kind="note">
            Sole traders do not need Companies House, VAT or PSC evidence; owner ID and proof of address are
            used instead.
          </AppText>
        ) : null}
      </View>
      {KYC_REVIEW_CATEGORIES.map((category) => (
        <View key={category}>
          <AppText kind="cardTitle" style={styles.title}>
            {category}
          </AppText>
          {category === 'Payment Verification' && kyc.stripePaymentIntentId ? (
            <CardPayment kyc={kyc} />
          ) : (
            fields
              .filter((field) => field.category === category)
              .map((field) => (
                <FieldDecision
                  key={field.id}
                  field={field}
                  kyc={kyc}
                  decision={decisions[field.id] ?? { status: 'APPROVED', note: '' }}
                  isChanged={changed.includes(field.label)}
                  disabled={isSubmitting}
                  onChange={(change) =>
                    onChange({
                      ...review,
                      decisions: {
                        ...decisions,
                        [field.id]: { status: 'APPROVED', note: '', ...decisions[field.id], ...change },
                      },
                    })
                  }
                />
              ))
          )}
        </View>
      ))}
      <Button fullWidth label="Submit KYC Decision" loading={isSubmitting} onPress={onSubmit} />
    </View>
  );
}

/**
 * Stands in for the fields of the payment category when the application has a Stripe payment, so
 * that category then offers nothing to approve or reject. Without a charge time, the date line is
 * left out.
 */
const CardPayment = ({ kyc: { stripePaymentIntentId, stripeChargedAt } }: { kyc: PendingKyc }) => (
  <View style={styles.payment}>
    <Badge kind="verified">Stripe Verified · Auto-Approved</Badge>
    <AppText kind="tableFigure">{stripePaymentIntentId}</AppText>
    {stripeChargedAt ? <AppText kind="fact">{`Charged ${formatDate(stripeChargedAt)}`}</AppText> : null}
  </View>
);

/**
 * `filling` lets the business type buttons take up the spare width of their row.
 */
const styles = StyleSheet.create({
  body: { gap: 20, paddingTop: 16, borderTopWidth: 1, borderTopColor: Colors.border },
  section: { gap: 8 },
  title: { marginBottom: 12 },
  filling: { flexGrow: 1 },
  correction: { color: Colors.warningLight },
  payment: { gap: 8 },
});
