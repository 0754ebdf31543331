/*
 * Draws one vehicle of the stock as a wide card, with a summary that opens the listing, a note
 * about its linked auction, and its action buttons. What may be done comes from `getPrimaryAction`
 * and `getSecondaryActions`, and how it looks from `stockActionButtons`; pressing a button then
 * hands the action's name and the item to `runAction`. The only state is whether the further
 * options of a card are unfolded.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatCount, formatMileage } from '@/core/formats';
import { AppText } from '@/ui/AppText';
import { Badge, toneColors } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { DeleteButton } from '@/ui/DeleteButton';
import { Ionicons } from '@/ui/icons';
import { MediaRow } from '@/ui/MediaRow';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { SideBySide } from '@/ui/SideBySide';
import { StatusNote } from '@/ui/StatusNote';
import { Radius } from '@/ui/tokens';
import { INVENTORY_STATUS_BADGES, type InventoryItem } from './inventoryItem';
import { getPrimaryAction, getSecondaryActions } from './inventoryRules';
import { stockActionButtons } from './stockActionButtons';
import type { StockActions } from './useStockActions';

interface StockCardProps {
  item: InventoryItem;
  actions: StockActions;
}

interface StockListCardProps extends StockCardProps {
  canManage: boolean;
}

/**
 * The linked listing is an auction only if this item isn't one itself: for a lot, the other
 * listing is the retail one, so no note appears. Without `canManage` the note still shows, but
 * gets no `onPress`.
 */
export function StockListCard({ item, actions, canManage }: StockListCardProps) {
  return (
    <Card padded style={styles.card}>
      <Summary item={item} onPress={() => actions.open(item)} />
      {item.linkedListingId && !item.isLot ? (
        <LinkedAuction
          status={item.linkedAuctionStatus}
          onPress={canManage ? () => actions.openLinkedAuction(item) : undefined}
        />
      ) : null}
      <Actions item={item} actions={actions} canManage={canManage} />
    </Card>
  );
}

/**
 * The whole summary is one button, so its label has to carry the main facts by itself. It says
 * "private registration" where the card prints "PRIVATE". The rejection reason appears only with
 * the status REJECTED, so a reason left on a listing in another status stays hidden. The
 * engagement bar grows by 1% for every 10 views: 250 views fill 25%, and from 1000 views
 * `Math.min` holds it at 100%.
 */
function Summary({ item, onPress }: { item: InventoryItem; onPress: () => void }) {
  const { title, registration, make, mileage, transmission, images, views } = item;
  const badge = INVENTORY_STATUS_BADGES[item.status];
  return (
    <Pressable
      role="button"
      aria-label={`Open ${title}, ${registration || 'private registration'}, ${transmission}, ${badge.label}`}
      onPress={onPress}
      style={styles.summary}
    >
      <MediaRow picture={<Photo uri={images[0]} style={styles.photo} />}>
        <View style={styles.texts}>
          <AppText kind="rowTitle">{title}</AppText>
          <View style={styles.facts}>
            <AppText kind="fact" style={styles.plate}>
              {registration || 'PRIVATE'}
            </AppText>
            {make ? <AppText kind="fact">{make.toUpperCase()}</AppText> : null}
            {mileage === null ? null : <AppText kind="fact">{formatMileage(mileage)}</AppText>}
            <AppText kind="fact">{`Transmission: ${transmission}`}</AppText>
          </View>
        </View>
      </MediaRow>
      <SideBySide>
        <Tile label="PRICE" note={item.isLot ? 'AUCTION ESTIMATE' : 'ASKING PRICE'}>
          <AppText kind="figure">{item.price}</AppText>
        </Tile>
        <Tile label="STATUS">
          <Badge tone={badge.tone}>{badge.label}</Badge>
        </Tile>
      </SideBySide>
      {item.status === 'REJECTED' && item.rejectionReason ? (
        <AppText kind="error" role="note">
          {item.rejectionReason}
        </AppText>
      ) : null}
      <SideBySide>
        <Tile label="ENGAGEMENT">
          <AppText kind="figure">{formatCount(views)}</AppText>
          <View style={styles.track}>
            <View style={[styles.bar, { width: `${Math.min(100, views / 10)}%` }]} />
          </View>
        </Tile>
        <Tile label="HOT LEADS">
          <AppText kind="figure" style={item.leads > 0 ? styles.leads : undefined}>
            {formatCount(item.leads)}
          </AppText>
        </Tile>
      </SideBySide>
    </Pressable>
  );
}

const Tile = ({ label, note, children }: { label: string; note?: string; children: ReactNode }) => (
  <View style={styles.tile}>
    <AppText kind="caption">{label}</AppText>
    {children}
    {note ? <AppText kind="caption">{note}</AppText> : null}
  </View>
);

interface LinkedAuctionProps {
  status: string | null;
  onPress?: () => void;
}

/**
 * An ACTIVE auction gets its own wording and the `good` tone. Any other status is shown as it
 * came, so ENDED would read "Linked auction · ENDED", and null leaves just "Linked auction".
 */
function LinkedAuction({ status, onPress }: LinkedAuctionProps) {
  const isLive = status === 'ACTIVE';
  const statusText = status ? `Linked auction · ${status}` : 'Linked auction';
  return (
    <StatusNote
      tone={isLive ? 'good' : 'over'}
      icon="hammer-outline"
      text={isLive ? 'Linked auction — Live' : statusText}
      actionLabel="Open linked auction"
      onPress={onPress}
    />
  );
}

/**
 * Shows the main buttons and a foldable list of further actions. A sold vehicle gets only the
 * button for cancelling the sale; any other gets its primary action next to `edit`. The two groups
 * are independent: without `canManage` the main buttons go, but `view` remains in the list if the
 * item has a slug.
 */
function Actions({ item, actions, canManage }: StockListCardProps) {
  // Each card has its own state, so unfolding one leaves the others as they are. Choosing an
  // action doesn't fold the list.
  const [isOpen, setIsOpen] = useState(false);
  // `getPrimaryAction` never returns `edit`, so the pair of buttons below has distinct keys.
  const primaryAction = getPrimaryAction(item);
  const secondaryActions = getSecondaryActions(item, canManage);
  return (
    <>
      {!canManage ? null : primaryAction === 'cancelSale' ? (
        <DeleteButton
          size="sm"
          fullWidth
          icon="arrow-undo-outline"
          label={stockActionButtons[primaryAction].label}
          accessibilityHint={item.title}
          onPress={() => actions.runAction(primaryAction, item)}
        />
      ) : (
        <SideBySide>
          {([primaryAction, 'edit'] as const).map((action) => (
            <Button
              key={action}
              size="sm"
              fullWidth
              variant="outline"
              label={stockActionButtons[action].label}
              accessibilityHint={item.title}
              onPress={() => actions.runAction(action, item)}
            />
          ))}
        </SideBySide>
      )}
      {secondaryActions.length > 0 ? (
        <View>
          <Pressable
            role="button"
            accessibilityHint={item.title}
            aria-expanded={isOpen}
            onPress={() => setIsOpen(!isOpen)}
            style={styles.option}
          >
            <AppText kind="rowTitle" style={styles.toggle}>
              {isOpen ? 'Hide more options' : 'More options'}
            </AppText>
            <Ionicons name={isOpen ? 'chevron-down' : 'chevron-forward'} size={18} color={Colors.textMuted} />
          </Pressable>
          {isOpen
            ? secondaryActions.map((action) => {
                // An entry without a tone uses the normal text colour. While the item is being
                // deleted, all rows are disabled, not just the delete row, so no other action can
                // start from this list on a listing that is going away.
                const { label, icon, tone } = stockActionButtons[action];
                const textColor = tone ? toneColors(tone).textColor : Colors.textPrimary;
                return (
                  <Pressable
                    key={action}
                    role="button"
                    accessibilityHint={item.title}
                    disabled={actions.isDeleting(item.id)}
                    onPress={() => actions.runAction(action, item)}
                    style={[styles.option, styles.next]}
                  >
                    <Ionicons name={icon} size={18} color={textColor} />
                    <AppText kind="rowTitle" style={{ color: textColor }}>
                      {label}
                    </AppText>
                  </Pressable>
                );
              })
            : null}
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingBottom: 4 },
  summary: { gap: 12 },
  photo: { alignSelf: 'flex-start', width: 80, height: 64, borderRadius: Radius.chip },
  texts: { gap: 6 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  plate: {
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: 4,
    color: Colors.textPrimary,
  },
  tile: { gap: 4 },
  track: { height: 4, overflow: 'hidden', borderRadius: 2, backgroundColor: Colors.bgSurface },
  bar: { height: 4, borderRadius: 2, backgroundColor: Colors.accent },
  leads: { color: Colors.errorLight },
  option: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
  toggle: { flex: 1, color: Colors.textSecondary },
});
