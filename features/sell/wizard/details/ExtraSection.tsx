/*
 * Gathers optional performance, compliance and equipment details in a box that folds. The answers
 * are stored under their field names in the sell form, and none is marked required. Numeric
 * answers use a decimal pad where fractions make sense, such as 4.5 seconds, and a number pad for
 * whole figures such as 155 mph. FeaturesField looks after the equipment list, including names
 * typed by the seller.
 */
import { StyleSheet, View } from 'react-native';
import { Field } from '@/features/sell/wizard/fields/Field';
import { PickAnswer } from '@/features/sell/wizard/fields/PickAnswer';
import { TextAnswer } from '@/features/sell/wizard/fields/TextAnswer';
import { YesNoRow } from '@/features/sell/wizard/fields/YesNoRow';
import { SELL_EURO_STANDARDS } from '@/features/sell/wizard/form/sellOptions';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';
import { FeaturesField } from './FeaturesField';
import { FieldRow } from './FieldRow';
import { FoldBox } from './FoldBox';

/**
 * A fixed text that ignores the form, so it lists what the box contains, not what has been filled
 * in. It sits outside the component and keeps the same identity between renders.
 */
const summary = () => 'Performance, ULEZ, emissions and optional features';

/** For sellers who want to say more than they have to. */
export const ExtraSection = () => (
  <FoldBox name="extra" title="Extra vehicle specifications" summary={summary}>
    <Words kind="rowTitle">Performance & Economy</Words>
    <Words kind="note">Optional — fill in from manufacturer specs.</Words>
    <FieldRow>
      <TextAnswer
        name="zeroTo60Mph"
        label="0-60 MPH (SEC)"
        placeholder="e.g. 4.5"
        keyboardType="decimal-pad"
      />
      <TextAnswer name="topSpeedMph" label="TOP SPEED MPH" placeholder="e.g. 155" keyboardType="number-pad" />
    </FieldRow>
    <FieldRow>
      <TextAnswer
        name="combinedMpg"
        label="COMBINED MPG"
        placeholder="e.g. 34.4"
        keyboardType="decimal-pad"
      />
      <TextAnswer
        name="extraUrbanMpg"
        label="EXTRA URBAN MPG"
        placeholder="e.g. 42.8"
        keyboardType="decimal-pad"
      />
    </FieldRow>
    <TextAnswer name="torqueNm" label="TORQUE (NM)" placeholder="e.g. 405" keyboardType="number-pad" />
    <View style={styles.line} />
    <Words kind="rowTitle">UK Compliance</Words>
    <Field name="ulezCompliant">{(field) => <YesNoRow label="ULEZ / CAZ COMPLIANT" {...field} />}</Field>
    <PickAnswer name="euroStandard" label="EURO STANDARD" options={SELL_EURO_STANDARDS} />
    <TextAnswer
      name="co2Emissions"
      label="CO2 EMISSIONS (G/KM)"
      placeholder="e.g. 136"
      keyboardType="number-pad"
    />
    <View style={styles.line} />
    <Words kind="rowTitle">Features</Words>
    <FeaturesField />
  </FoldBox>
);

/**
 * The line is an empty view one unit high, coloured like a border, and separates the three groups.
 */
const styles = StyleSheet.create({ line: { height: 1, backgroundColor: Colors.border } });
