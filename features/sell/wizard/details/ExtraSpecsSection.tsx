/*
 * Offers optional performance, compliance and equipment fields inside a CollapsibleBox. The inputs
 * write straight to the sell form, so their values outlive the box, which unmounts its children
 * when it closes. FeaturesField adds any text still waiting in its input as it unmounts, so
 * closing the box does not drop a half-entered feature.
 */
import { StyleSheet, View } from 'react-native';
import { ChipsField } from '@/features/sell/wizard/fields/ChipsField';
import { Field } from '@/features/sell/wizard/fields/Field';
import { FormTextField } from '@/features/sell/wizard/fields/FormTextField';
import { YesNoRow } from '@/features/sell/wizard/fields/YesNoRow';
import { SELL_EURO_STANDARDS } from '@/features/sell/wizard/form/sellOptions';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { CollapsibleBox } from './CollapsibleBox';
import { FeaturesField } from './FeaturesField';
import { FieldRow } from './FieldRow';

/**
 * Takes no form argument because the text is constant: it names the contents of the box, not the
 * answers given.
 */
const getSummary = () => 'Performance, ULEZ, emissions and optional features';

/**
 * The name "extra" is the key under which the box's open state is kept, so changing it must go
 * along with CollapsibleName. None of the fields is marked required, and the keyboard type alone
 * does not stop other text from being pasted in.
 */
export const ExtraSpecsSection = () => (
  <CollapsibleBox name="extra" title="Extra vehicle specifications" getSummary={getSummary}>
    <AppText kind="rowTitle">Performance & Economy</AppText>
    <AppText kind="note">Optional — fill in from manufacturer specs.</AppText>
    <FieldRow>
      <FormTextField
        name="zeroTo60Mph"
        label="0-60 MPH (SEC)"
        placeholder="e.g. 4.5"
        keyboardType="decimal-pad"
      />
      <FormTextField
        name="topSpeedMph"
        label="TOP SPEED MPH"
        placeholder="e.g. 155"
        keyboardType="number-pad"
      />
    </FieldRow>
    <FieldRow>
      <FormTextField
        name="combinedMpg"
        label="COMBINED MPG"
        placeholder="e.g. 34.4"
        keyboardType="decimal-pad"
      />
      <FormTextField
        name="extraUrbanMpg"
        label="EXTRA URBAN MPG"
        placeholder="e.g. 42.8"
        keyboardType="decimal-pad"
      />
    </FieldRow>
    <FormTextField name="torqueNm" label="TORQUE (NM)" placeholder="e.g. 405" keyboardType="number-pad" />
    <View style={styles.divider} />
    <AppText kind="rowTitle">UK Compliance</AppText>
    <Field name="ulezCompliant">{(field) => <YesNoRow label="ULEZ / CAZ COMPLIANT" {...field} />}</Field>
    <ChipsField name="euroStandard" label="EURO STANDARD" options={SELL_EURO_STANDARDS} />
    <FormTextField
      name="co2Emissions"
      label="CO2 EMISSIONS (G/KM)"
      placeholder="e.g. 136"
      keyboardType="number-pad"
    />
    <View style={styles.divider} />
    <AppText kind="rowTitle">Features</AppText>
    <FeaturesField />
  </CollapsibleBox>
);

/**
 * A view without content needs an explicit height to be visible as a dividing line.
 */
const styles = StyleSheet.create({ divider: { height: 1, backgroundColor: Colors.border } });
