/*
 * Shows one user's account to an admin, without any means of changing it. The user ID from the
 * route drives a single load, which feeds the header and the scroll frame alike. Once the user is
 * there, the frame's render function builds the badges, a button to the website, the detail cards
 * and the activity card. The sections come from `getDetailSections`, so what they contain is
 * decided there and not on this screen.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AdminHeader } from '@/navigation/layouts/AdminHeader';
import { usePageBottomPadding } from '@/navigation/tabs/tabBarMetrics';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ScrollFrame } from '@/ui/ScrollFrame';
import { ActivityCard } from './accounts/ActivityCard';
import { getDetailSections } from './accounts/accountDetail';
import { accountName, accountStatus } from './accounts/accountRules';
import { DetailCard } from './accounts/DetailCard';
import { getAdminUserDetail } from './adminApi';
import { AdminListSkeleton } from './kit/AdminListSkeleton';
import { openAdminWeb } from './kit/adminLinks';
import { useLoadWithSignedUrls } from './kit/useLoadWithSignedUrls';

export function AdminAccountDetailScreen({ route: { params } }: { route: { params: { userId: string } } }) {
  const navigation = useNavigation();
  const paddingBottom = usePageBottomPadding();
  // The user ID is the key of the load, which ties the loaded data to this one account. The
  // fallback message is for failures that bring no better text of their own.
  const load = useLoadWithSignedUrls(() => getAdminUserDetail(params.userId), {
    key: params.userId,
    on: 'mount',
    fallbackMessage: 'Failed to load user details.',
  });
  // The header stands outside the scroll frame and so renders before any user is loaded. It
  // therefore needs `data` with a fallback title, whereas the render function below gets a user
  // that is present.
  const { data } = load;
  return (
    <View style={styles.page}>
      <AdminHeader
        title={data ? accountName(data) : 'User details'}
        subtitle="Account details (read-only)"
        load={load}
        onBack={() => navigation.goBack()}
      />
      <ScrollFrame
        hasOwnHeading
        margin={16}
        load={load}
        skeleton={<AdminListSkeleton count={3} height={140} />}
        contentContainerStyle={[styles.content, { paddingBottom }]}
      >
        {(user) => {
          // Kept in a variable because it both decides whether there is a badge and fills it. An
          // account without a status gets no badge instead of an empty one.
          const status = accountStatus(user);
          return (
            <>
              <View style={styles.badges}>
                <Badge>{user.role}</Badge>
                {status ? <Badge kind="dark">{status}</Badge> : null}
                {user.isEmailVerified ? <Badge kind="verified">Verified</Badge> : null}
              </View>
              <Button
                size="sm"
                variant="outline"
                label="Manage on website"
                icon="open-outline"
                iconPosition="right"
                onPress={() => void openAdminWeb('/dashboard/admin/users')}
              />
              <AppText kind="note">
                Role changes, bans, locks and verification stay on the website admin console in this version
                of the app.
              </AppText>
              {getDetailSections(user).map((section) => (
                <DetailCard key={section.title} section={section} />
              ))}
              <ActivityCard user={user} />
            </>
          );
        }}
      </ScrollFrame>
    </View>
  );
}

/**
 * The bottom padding is missing here because `usePageBottomPadding` supplies it at run time, and
 * the screen adds it to `content`.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  content: { gap: 16, paddingTop: 4 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
