/*
 * Builds the condition section of a vehicle's page: the grade, the damage report, and the
 * mechanical and electrical problems that the seller named. The load result is translated into the
 * simpler props of `DamageReport`, and a placeholder stands in for the 3D model until the user
 * scrolls.
 */
import { StyleSheet, View } from 'react-native';
import type { UseLoadResult } from '@/core/loading/useLoad';
import type { CarListing } from '@/data/listings/carListing';
import type { DamageRecord } from '@/data/listings/damageApi';
import { GradeChip } from '@/features/vehicle/shared/cards/GradeChip';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';
import { DamageReport, ModelPlaceholder } from './DamageReport';

interface ConditionReportProps {
  vehicle: CarListing;
  damage: UseLoadResult<DamageRecord[]>;
  /** Whether the user has scrolled. Until then, a placeholder is shown instead of a 3D model and its damage list. */
  hasScrolled: boolean;
}

/**
 * Compares the raw body type, so a vehicle without one does get a damage report.
 */
export const supportsDamageReport = ({ bodyTypeRaw }: CarListing): boolean =>
  bodyTypeRaw !== 'CARAVAN' && bodyTypeRaw !== 'CAMPERVAN';

/**
 * An error counts only while there is no data: if a refresh fails after a successful load, the
 * earlier records stay visible.
 */
export function ConditionReport({ vehicle, damage, hasScrolled }: ConditionReportProps) {
  const { vehicleType, bodyTypeRaw, category, exteriorGrade, mechanicalIssues, electricalIssues } = vehicle;
  // Vehicles without a model skip the placeholder and show their report at once, as there is no 3D
  // view to put off.
  const hasModel = vehicleType !== 'MOTORCYCLE' && vehicleType !== 'HGV';
  // Applies only to caravans and campervans. Other vehicles keep the section even without a grade
  // or problems, because it holds their damage report.
  if (!supportsDamageReport(vehicle) && !exteriorGrade && !mechanicalIssues && !electricalIssues) return null;
  return (
    <PageSection title="CONDITION & DAMAGE" aside={<GradeChip variant="pill" grade={exteriorGrade} />}>
      {!supportsDamageReport(vehicle) ? null : hasScrolled || !hasModel ? (
        <DamageReport
          records={damage.data ?? []}
          isLoading={damage.loading}
          hasError={damage.data === undefined && damage.error !== null}
          bodyTypeLabel={bodyTypeRaw ?? category}
          hasModel={hasModel}
          onRetry={damage.refresh}
        />
      ) : (
        <ModelPlaceholder />
      )}
      {mechanicalIssues ? (
        <Problem title="KNOWN MECHANICAL PROBLEMS" text={mechanicalIssues} color={Colors.warning} />
      ) : null}
      {electricalIssues ? (
        <Problem title="KNOWN ELECTRICAL PROBLEMS" text={electricalIssues} color={Colors.infoBlue} />
      ) : null}
    </PageSection>
  );
}

const Problem = ({ title, text, color }: { title: string; text: string; color: string }) => (
  <View style={[styles.problem, { borderLeftColor: color }]}>
    <ListingText kind="caption">{title}</ListingText>
    <ListingText>{text}</ListingText>
  </View>
);

const styles = StyleSheet.create({
  problem: {
    gap: 6,
    padding: 12,
    borderLeftWidth: 3,
    borderRadius: Radius.chip,
    backgroundColor: cardTint(Colors.whiteAlpha04),
  },
});
