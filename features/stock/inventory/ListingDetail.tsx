/*
 * Shows one stock listing in full: its status and title, photos, counts, price facts, and the
 * controls for changing it. The buttons report to the `actions` object, mostly through `runAction`
 * with an action name and the item, so the screen changes nothing on the listing itself. Its own
 * state is just two sheet toggles and the index of the chosen photo, which the photo row and the
 * lightbox share. `canManage` gates the options button, the delete button and the footer, while
 * `canEdit` narrows that further for the edit controls.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatCount, pluralize } from '@/core/formats';
import { PhotoRow } from '@/features/stock/PhotoRow';
import { FactGrid } from '@/features/vehicle/shared/FactGrid';
import { ImageLightbox } from '@/features/vehicle/shared/photos/ImageLightbox';
import { BackBar } from '@/navigation/layouts/BackBar';
import { ActionSheet } from '@/ui/ActionSheet';
import { AppText } from '@/ui/AppText';
import { toneColors } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { DeleteButton } from '@/ui/DeleteButton';
import { FactRow } from '@/ui/FactRow';
import { FooterBar } from '@/ui/FooterBar';
import { FormScrollView } from '@/ui/FormScrollView';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';
import { SideBySide } from '@/ui/SideBySide';
import { useSheet } from '@/ui/useSheet';
import { INVENTORY_STATUS_BADGES, type InventoryItem } from './inventoryItem';
import { getSecondaryActions } from './inventoryRules';
import type { StockActions } from './useStockActions';

interface ListingDetailProps {
  item: InventoryItem;
  actions: StockActions;
  canManage: boolean;
}

export function ListingDetail({ item, actions, canManage }: ListingDetailProps) {
  const { id, title, status, images, price, offersStatus, visibility, daysListed } = item;
  const optionsSheet = useSheet();
  const lightbox = useSheet();
  // Starts at the first photo and follows the lightbox through `onIndexChange`, so after closing,
  // the photo row marks the photo that was viewed last.
  const [photoIndex, setPhotoIndex] = useState(0);
  // The server refuses edits of sold listings.
  const canEdit = canManage && status !== 'SOLD';
  // Shared by the price row and the entry in the options sheet. Both depend on `canEdit`, so a
  // sold listing offers neither.
  const edit = () => actions.runAction('edit', item);
  // Unlike `edit`, this stays available for a sold listing. The button below the facts and the
  // options sheet share it, but only the button shows the progress from `isDeleting`.
  const remove = () => actions.runAction('delete', item);

  return (
    <>
      <BackBar onBack={actions.close}>
        <View style={styles.heading}>
          <View style={styles.status}>
            <View
              style={[
                styles.dot,
                { backgroundColor: toneColors(INVENTORY_STATUS_BADGES[status].tone).textColor },
              ]}
            />
            <AppText kind="caption">{`LISTING · ${status}`}</AppText>
          </View>
          <AppText kind="cardTitle" numberOfLines={2}>
            {title}
          </AppText>
        </View>
        {canManage ? (
          <IconButton
            accessibilityLabel="More options"
            onPress={optionsSheet.open}
            icon={<Ionicons name="ellipsis-vertical" size={20} color={Colors.textPrimary} />}
          />
        ) : null}
      </BackBar>
      <FormScrollView contentContainerStyle={styles.content}>
        {images.length > 0 ? (
          <PhotoRow
            images={images}
            chosen={photoIndex}
            onPress={(index) => {
              // The pressed index is stored as well as opening the lightbox, because
              // `initialIndex` reads this state. Without it, pressing the third photo would open
              // the one chosen before.
              setPhotoIndex(index);
              lightbox.open();
            }}
          />
        ) : null}
        <FactGrid
          perRow={3}
          facts={[
            { label: 'VIEWS', value: formatCount(item.views) },
            { label: 'LEADS', value: formatCount(item.leads) },
            { label: 'OFFERS', value: formatCount(item.offers) },
          ]}
        />
        <RowsCard>
          {canEdit ? (
            <Pressable role="button" aria-label={`List price ${price}. Edit listing`} onPress={edit}>
              <View style={styles.priceRow}>
                <View style={styles.price}>
                  <FactRow label="List price" value={price} />
                </View>
                <Ionicons name="pencil-outline" size={16} color={Colors.textMuted} />
              </View>
            </Pressable>
          ) : (
            <FactRow label="List price" value={price} />
          )}
          <FactRow label="Offers" value={offersStatus} />
          <FactRow label="Listing status" value={visibility} />
          <FactRow label="Days listed" value={pluralize(daysListed, 'day')} />
        </RowsCard>
        {canManage ? (
          <DeleteButton fullWidth label="Delete listing" loading={actions.isDeleting(id)} onPress={remove} />
        ) : null}
      </FormScrollView>
      {canManage ? (
        <FooterBar avoidsFloatingButton>
          <MainActions item={item} actions={actions} />
        </FooterBar>
      ) : null}
      <ActionSheet
        visible={optionsSheet.visible}
        title="Options"
        actions={[
          ...(canEdit ? [{ label: 'Edit listing', icon: 'pencil-outline', onPress: edit } as const] : []),
          { label: 'Delete listing', destructive: true, onPress: remove },
        ]}
        onClose={optionsSheet.close}
      />
      <ImageLightbox
        visible={lightbox.visible}
        images={images}
        initialIndex={photoIndex}
        onIndexChange={setPhotoIndex}
        onClose={lightbox.close}
      />
    </>
  );
}

/**
 * Offers the footer buttons for a listing. It is rendered only if `canManage` is true, so it
 * passes `true` to `getSecondaryActions`. From the result it uses just `putOnAuction` and `boost`;
 * the others, such as `view`, have no button here.
 */
function MainActions({ item, actions }: Pick<ListingDetailProps, 'item' | 'actions'>) {
  const { id, status, isLot } = item;
  const secondaryActions = getSecondaryActions(item, true);
  // A draft can only be published from the footer. The early return keeps the disabled status
  // button below from appearing for it.
  if (status === 'DRAFT') {
    return (
      <Button
        fullWidth
        variant="good"
        label="COMPLETE & PUBLISH"
        onPress={() => actions.runAction('publish', item)}
      />
    );
  }
  // Decides the last button. A LIVE lot gets MANAGE AUCTION, a SALE_PENDING listing that isn't a
  // lot gets MARK SOLD, and a listing in REVIEW gets a disabled button that reads "Under Review",
  // the label of its badge.
  const canSell = status === 'LIVE' || status === 'SALE_PENDING';
  return (
    <>
      {secondaryActions.includes('putOnAuction') ? (
        <Button fullWidth label="PUT ON AUCTION" onPress={() => actions.runAction('putOnAuction', item)} />
      ) : null}
      <SideBySide>
        {secondaryActions.includes('boost') ? (
          <Button
            fullWidth
            variant="outline"
            label="BOOST"
            loading={actions.isBoosting(id)}
            onPress={() => actions.runAction('boost', item)}
          />
        ) : null}
        {isLot && canSell ? (
          <Button fullWidth label="MANAGE AUCTION" onPress={() => actions.runAction('manageAuction', item)} />
        ) : (
          <Button
            fullWidth
            variant="outline"
            label={canSell ? 'MARK SOLD' : INVENTORY_STATUS_BADGES[status].label}
            disabled={!canSell}
            onPress={() => actions.runAction('sold', item)}
          />
        )}
      </SideBySide>
    </>
  );
}

const styles = StyleSheet.create({
  heading: { flex: 1, gap: 2 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  content: { gap: 20, padding: 20, paddingBottom: 120 },
  priceRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  price: { flex: 1 },
});
