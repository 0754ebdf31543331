/*
 * Lists the warranty orders of the account, with a button in the footer for a new quote. A row
 * shows the order's status and total, and passes just its id to the order screen, which loads the
 * order again by itself.
 */
import { useNavigation } from '@react-navigation/native';
import { useLoad } from '@/core/loading/useLoad';
import { ListPage } from '@/navigation/layouts/ListPage';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { FooterBar } from '@/ui/FooterBar';
import { ListRow } from '@/ui/ListRow';
import { orderTitle } from './warranty/orderRules';
import { getMyWarrantyOrders } from './warranty/warrantyApi';
import { money } from './warranty/warrantyQuote';

export function WarrantyOrdersScreen() {
  const navigation = useNavigation();
  // The result feeds the page twice: as `load` for its state, and as the rows, which are an empty
  // list until data arrives.
  const orders = useLoad(getMyWarrantyOrders, { fallbackMessage: 'Could not load orders.' });
  // The buttons all read "View order", so their accessibility labels add the order's title to tell
  // them apart.
  return (
    <ListPage
      title="My warranty orders"
      load={orders}
      items={orders.data ?? []}
      keyExtractor={({ id }) => id}
      renderRow={(order) => (
        <ListRow
          title={orderTitle(order)}
          facts={[order.statusLabel, `${money(order.totalPence)} including VAT`]}
        >
          <AppText selectable kind="fact">{`Order reference: ${order.id}`}</AppText>
          <Button
            size="sm"
            variant="outline"
            label="View order"
            accessibilityLabel={`View order: ${orderTitle(order)}`}
            onPress={() => navigation.navigate('WarrantyOrder', { id: order.id })}
          />
        </ListRow>
      )}
      empty={{
        icon: 'shield-checkmark-outline',
        title: 'No warranty orders are linked to this account.',
      }}
      pinnedFooter={
        <FooterBar>
          <Button fullWidth label="Get a warranty quote" onPress={() => navigation.navigate('Warranty')} />
        </FooterBar>
      }
    />
  );
}
