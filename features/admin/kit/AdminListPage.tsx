/*
 * Lays out an admin list screen: a header with a back button above a ListFrame. Both get the same
 * `list.load`, so they reflect one loading state.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AdminHeader } from '@/navigation/layouts/AdminHeader';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { Colors } from '@/ui/colors';
import { ListFrame, type ListFrameProps } from '@/ui/ListFrame';
import { AdminListSkeleton } from './AdminListSkeleton';

/**
 * Callers give the placeholders as plain sizes, because the page builds the skeleton element
 * itself.
 */
interface AdminListPageProps<T> extends Omit<ListFrameProps<T>, 'eyebrow' | 'skeleton'> {
  title: string;
  /** The number and height of the placeholders that are shown while the list loads. */
  skeleton?: { count?: number; height?: number };
}

/**
 * The order of the ListFrame props matters. `list` comes after `cards`, `hasOwnHeading` and
 * `margin`, so a caller can override these, but before `contentContainerStyle`, so the page's own
 * padding wins.
 */
export function AdminListPage<T>({ title, subtitle, skeleton, ...list }: AdminListPageProps<T>) {
  const navigation = useNavigation();
  const paddingBottom = usePageBottomPadding();
  return (
    <View style={styles.page}>
      <AdminHeader title={title} subtitle={subtitle} load={list.load} onBack={() => navigation.goBack()} />
      <ListFrame
        cards
        hasOwnHeading
        margin={16}
        skeleton={<AdminListSkeleton {...skeleton} />}
        {...list}
        contentContainerStyle={{ paddingTop: 4, paddingBottom }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.bgPrimary } });
