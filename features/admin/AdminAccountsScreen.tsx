import { useRef, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { Button } from '@/ui/Button';
import { Pager } from '@/ui/Pager';
import { SearchField } from '@/ui/SearchField';
import { Words } from '@/ui/Words';
import { AccountCard } from './accounts/AccountCard';
import { type AdminUserSummary, pageLine } from './accounts/accountRules';
import { getAdminUsers } from './adminApi';
import { AdminListPage } from './kit/AdminListPage';
import { openAdminWeb } from './kit/adminLinks';

const PAGE = 20;

/** Everybody who has an account. Coming back from one of them finds the list as it was left. */
export function AdminAccountsScreen() {
  const users = useNumberedPages((page, search) => getAdminUsers(page, PAGE, search), '', {
    on: 'mount',
    failure: 'Failed to load users.',
  });
  const { load, items, page, pages, total, filter: term } = users;
  const list = useRef<FlatList<AdminUserSummary>>(null);
  const [typed, setTyped] = useState('');

  function turn(to: number) {
    list.current?.scrollToOffset({ offset: 0, animated: false });
    users.turnTo(to);
  }

  return (
    <AdminListPage
      ref={list}
      title="Accounts"
      subtitle={total === undefined ? undefined : `${total.toLocaleString()} total users`}
      load={{ ...load, loading: load.loading || (users.isTurning && !load.refreshing) }}
      skeleton={{ count: 4, height: 84 }}
      items={items}
      keyOf={({ id }) => id}
      renderRow={(account) => <AccountCard account={account} />}
      header={
        <>
          <SearchField
            label="Search by name or email"
            placeholder="Search by name or email"
            value={typed}
            onChangeText={setTyped}
            onClear={() => users.narrow('')}
            isApplied={term !== ''}
            onSubmitEditing={() => users.narrow(typed.trim())}
          />
          <Words kind="note">
            Read-only here. Role changes, bans, locks and verification are managed on the website.
          </Words>
          <Button
            size="sm"
            variant="outline"
            label="Manage on website"
            icon="open-outline"
            iconPosition="right"
            onPress={() => void openAdminWeb('/dashboard/admin/users')}
          />
        </>
      }
      footer={
        total ? (
          <View style={styles.foot}>
            <Words kind="fact">{pageLine(page, PAGE, total)}</Words>
            <Pager
              always
              page={page}
              pages={pages}
              place={`pg ${page} / ${pages}`}
              busy={load.busy}
              onChange={turn}
            />
          </View>
        ) : undefined
      }
      empty={{
        icon: 'people-outline',
        title: 'No users found',
        subtitle: term ? `No accounts match “${term}”.` : undefined,
      }}
    />
  );
}

const styles = StyleSheet.create({ foot: { gap: 8 } });
