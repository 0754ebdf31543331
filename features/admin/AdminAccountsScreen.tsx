import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { Button } from '@/ui/Button';
import { Pager } from '@/ui/Pager';
import { SearchField } from '@/ui/SearchField';
import { Words } from '@/ui/Words';
import { AccountCard } from './accounts/AccountCard';
import { pageLine } from './accounts/accountRules';
import { getAdminUsers } from './adminApi';
import { AdminListPage } from './kit/AdminListPage';
import { openAdminWeb } from './kit/adminLinks';

const PAGE = 20;

/** Everybody who has an account. Coming back from one of them finds the list as it was left. */
export function AdminAccountsScreen() {
  const { list, ...users } = useNumberedPages((page, search) => getAdminUsers(page, PAGE, search), '', {
    on: 'mount',
    failure: 'Failed to load users.',
  });
  const { load, items, page, pages, total, filter: term } = users;
  const [typed, setTyped] = useState('');

  return (
    <AdminListPage
      ref={list}
      title="Accounts"
      subtitle={total === undefined ? undefined : `${total.toLocaleString()} total users`}
      load={users.turningLoad}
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
              onChange={users.turnTo}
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
