/*
 * Lists the accounts for admins, page by page, with a search by name or email. `useNumberedPages`
 * holds the page, the applied filter and the results, and the screen adds only the text being
 * typed. Submitting or clearing the search field sets the filter, and the pagination in the footer
 * changes the page. Accounts cannot be edited here, so a button leads to the website.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNumberedPages } from '@/core/loading/useNumberedPages';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Pagination } from '@/ui/Pagination';
import { SearchField } from '@/ui/SearchField';
import { AccountCard } from './accounts/AccountCard';
import { formatPageRange } from './accounts/accountRules';
import { getAdminUsers } from './adminApi';
import { AdminListPage } from './kit/AdminListPage';
import { openAdminWeb } from './kit/adminLinks';

/**
 * Used for the request and again for the range in the footer. Both must use the same size, or the
 * range would not match the rows shown.
 */
const PAGE = 20;

export function AdminAccountsScreen() {
  // The empty string is the filter at the start, so the first load is not narrowed by a search.
  const { listRef, ...users } = useNumberedPages((page, search) => getAdminUsers(page, PAGE, search), '', {
    on: 'mount',
    fallbackMessage: 'Failed to load users.',
  });
  // `term` is the filter that the current results belong to, so the text for an empty list quotes
  // it and not the unfinished input.
  const { load, items, page, pages, total, filter: term } = users;
  // Typing changes only this text and sends no request. On submit it is trimmed, so “ nora ” is
  // applied as “nora”, and an input of spaces becomes the empty filter.
  const [input, setInput] = useState('');

  // The subtitle and footer treat a total of 0 differently: the subtitle hides only while the
  // total is undefined and so reads “0 total users”, but the footer also hides at 0, where there
  // is no range to show.
  return (
    <AdminListPage
      ref={listRef}
      title="Accounts"
      subtitle={total === undefined ? undefined : `${total.toLocaleString()} total users`}
      load={users.loadWithPlaceholders}
      skeleton={{ count: 4, height: 84 }}
      items={items}
      keyExtractor={({ id }) => id}
      renderRow={(account) => <AccountCard account={account} />}
      header={
        <>
          <SearchField
            label="Search by name or email"
            placeholder="Search by name or email"
            value={input}
            onChangeText={setInput}
            onClear={() => users.applyFilter('')}
            isApplied={term !== ''}
            onSubmitEditing={() => users.applyFilter(input.trim())}
          />
          <AppText kind="note">
            Read-only here. Role changes, bans, locks and verification are managed on the website.
          </AppText>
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
          <View style={styles.footer}>
            <AppText kind="fact">{formatPageRange(page, PAGE, total)}</AppText>
            <Pagination
              showForSinglePage
              page={page}
              pageCount={pages}
              label={`pg ${page} / ${pages}`}
              busy={load.busy}
              onChange={users.goToPage}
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

const styles = StyleSheet.create({ footer: { gap: 8 } });
