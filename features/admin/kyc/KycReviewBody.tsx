import { StyleSheet, View } from 'react-native';
import { ukDay } from '@/core/formats';
import { type DealerBusinessType, normalizeBusinessType } from '@/data/dealership/dealerKyc';
import { fmtDateTime } from '@/features/admin/kit/adminFormats';
import { LabelledValue } from '@/features/admin/kit/LabelledValue';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { SideBySide } from '@/ui/SideBySide';
import { StateNote } from '@/ui/StateNote';
import { Words } from '@/ui/Words';
import { FieldDecision } from './FieldDecision';
import {
  fieldsFor,
  KYC_REVIEW_CATEGORIES,
  type KycReview,
  type PendingKyc,
  withBusinessType,
} from './kycReviewRules';

const businessTypes: [DealerBusinessType, string][] = [
  ['PRIVATE_LIMITED', 'Registered Company'],
  ['SOLE_PROPRIETORSHIP', 'Sole Trader'],
];

interface KycReviewBodyProps {
  review: KycReview;
  isSubmitting: boolean;
  onChange: (review: KycReview) => void;
  onSubmit: () => void;
}

/** Everything that an application says, with a decision for each part of it. */
export function KycReviewBody({ review, isSubmitting, onChange, onSubmit }: KycReviewBodyProps) {
  const { seen: kyc, businessType, decisions, changed } = review;
  const fields = fieldsFor(businessType, kyc.vatRegistered);
  return (
    <View style={styles.body}>
      {changed.length > 0 ? (
        <StateNote
          urgent
          tone="waiting"
          icon="refresh-outline"
          text={`The dealer has changed this since you opened it: ${changed.join(', ')}. Look at it again before you decide.`}
        />
      ) : null}
      <SideBySide>
        <LabelledValue label="Representative Role">{kyc.representativePosition || '—'}</LabelledValue>
        <LabelledValue label="Submitted On">{fmtDateTime(kyc.submittedAt)}</LabelledValue>
      </SideBySide>
      <View style={styles.section}>
        <Words kind="caption">Business type</Words>
        <Words kind="note">
          Admin can correct the business type from the evidence provided. The change is saved with the KYC
          decision.
        </Words>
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
          <Words kind="fact" style={styles.correction}>
            Admin correction pending
          </Words>
        )}
        {businessType === 'SOLE_PROPRIETORSHIP' ? (
          <Words kind="note">
            Sole traders do not need Companies House, VAT or PSC evidence; owner ID and proof of address are
            used instead.
          </Words>
        ) : null}
      </View>
      {KYC_REVIEW_CATEGORIES.map((category) => (
        <View key={category}>
          <Words kind="cardTitle" style={styles.title}>
            {category}
          </Words>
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
                  verdict={decisions[field.id] ?? { status: 'APPROVED', note: '' }}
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

const CardPayment = ({ kyc: { stripePaymentIntentId, stripeChargedAt } }: { kyc: PendingKyc }) => (
  <View style={styles.payment}>
    <Badge kind="verified">Stripe Verified · Auto-Approved</Badge>
    <Words kind="tableFigure">{stripePaymentIntentId}</Words>
    {stripeChargedAt ? <Words kind="fact">{`Charged ${ukDay(stripeChargedAt)}`}</Words> : null}
  </View>
);

const styles = StyleSheet.create({
  body: { gap: 20, paddingTop: 16, borderTopWidth: 1, borderTopColor: Colors.border },
  section: { gap: 8 },
  title: { marginBottom: 12 },
  filling: { flexGrow: 1 },
  correction: { color: Colors.warningLight },
  payment: { gap: 8 },
});
