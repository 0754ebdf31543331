/*
 * Shows the top of the customers screen: buttons to add a customer and open received offers, a
 * board/list switch, a note on automatic enquiries and the lead counts. It keeps no view state of
 * its own: the chosen mode and the loaded customers come in as props, and presses go back out
 * through the callbacks or to navigation. The counts are worked out by `countLeads` from the
 * customers passed in, and are left out until those exist.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatCount } from '@/core/formats';
import { useNow } from '@/core/useNow';
import { useDealerAccess } from '@/data/dealership/dealerAccess';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { FigureTiles } from '@/ui/FigureTiles';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { countLeads } from './leadRules';
import type { LeadCollection } from './leads';

/**
 * Feeds both the switch buttons and the `CustomerViewMode` type. `as const` keeps each mode as a
 * literal, so the type is 'board' | 'list' and grows when an entry is added here.
 */
const views = [
  { mode: 'board', name: 'Pipeline board view', icon: 'grid-outline' },
  { mode: 'list', name: 'Customer list view', icon: 'list-outline' },
] as const;

export type CustomerViewMode = (typeof views)[number]['mode'];

interface CustomersHeaderProps {
  /** `undefined` until the customers have loaded, even after an error. */
  customers: LeadCollection | undefined;
  /**
   * Wide layouts put the actions in a row and add the view switch; narrow ones stack the buttons
   * and show no switch, whatever `mode` holds.
   */
  isWide: boolean;
  mode: CustomerViewMode;
  onChangeMode: (mode: CustomerViewMode) => void;
  onAdd: () => void;
}

export function CustomersHeader({ customers, isWide, mode, onChangeMode, onAdd }: CustomersHeaderProps) {
  const navigation = useNavigation();
  const canSeeOffers = useDealerAccess().hasPermission('MANAGE_OFFERS');
  return (
    <>
      <View style={[styles.actions, isWide && styles.row]}>
        <Button size="sm" label="Add Customer" icon="person-add-outline" onPress={onAdd} />
        {canSeeOffers ? (
          <Button
            size="sm"
            variant="outline"
            label="Offers received"
            icon="chevron-forward"
            iconPosition="right"
            onPress={() => navigation.navigate('DealerOffers')}
          />
        ) : null}
        {isWide ? (
          <View style={styles.views}>
            {views.map(({ mode: id, name, icon }) => (
              <IconButton
                key={id}
                accessibilityLabel={name}
                isChosen={id === mode}
                onPress={() => onChangeMode(id)}
                icon={
                  <Ionicons name={icon} size={20} color={id === mode ? Colors.accent : Colors.textMuted} />
                }
              />
            ))}
          </View>
        ) : null}
      </View>
      <View style={styles.note}>
        <AppText kind="rowTitle">Customer enquiries are automatic</AppText>
        <AppText kind="note">
          Velostra retail messages and offers appear here automatically and stay linked to the vehicle. Add
          Customer is for phone calls, walk-ins and other off-platform enquiries.
        </AppText>
      </View>
      {customers ? <LeadCounts customers={customers} /> : null}
    </>
  );
}

/**
 * Kept apart from `CustomersHeader` so that an update from `useNow` re-renders the tiles and not
 * the buttons. The figures overlap: a NEW lead with a late follow-up counts under NEW, ACTIVE and
 * FOLLOW-UP DUE at once. With `hasOlder` set they cover just the leads passed in, which is why the
 * note gives that number.
 */
function LeadCounts({ customers: { leads, hasOlder } }: { customers: LeadCollection }) {
  const counts = countLeads(leads, useNow(30_000));
  return (
    <>
      <FigureTiles
        dense
        tiles={[
          { label: 'NEW', value: formatCount(counts.new), tone: 'planned' },
          { label: 'ACTIVE', value: formatCount(counts.active), tone: 'waiting' },
          {
            label: 'FOLLOW-UP DUE',
            value: formatCount(counts.due),
            tone: counts.due > 0 ? 'failed' : 'over',
          },
          { label: 'SOLD', value: formatCount(counts.sold), tone: 'good' },
        ]}
      />
      {hasOlder ? (
        <AppText kind="note">{`Showing your latest ${formatCount(leads.length)} customers.`}</AppText>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  actions: { gap: 8 },
  row: { flexDirection: 'row' },
  views: { flexDirection: 'row', marginLeft: 'auto' },
  note: { gap: 4 },
});
