import { CommonActions, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { hasMainStack, navigateToTarget, type RouteTarget } from '@/core/navigationRef';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { settings } from '@/core/settings';
import { isWebsiteHost, nativeContentTarget } from '@/navigation/links/nativeContentTarget';
import { alert } from '@/platform/dialog';

type Destination = { screen: RouteTarget } | { url: string } | 'unavailable' | null;

/** Where a link in a document leads; null for one that is not to be followed. */
export function contentLinkTarget(href: string): Destination {
  // A place in the same text.
  if (!href || href.startsWith('#')) return null;
  const screen = nativeContentTarget(href);
  if (screen) return { screen };
  if (!URL.canParse(href, settings.WEBSITE_BASE_URL)) return null;
  const url = new URL(href, settings.WEBSITE_BASE_URL);
  if (isWebsiteHost(url)) return 'unavailable';
  return ['https:', 'mailto:', 'tel:'].includes(url.protocol) ? { url: url.href } : null;
}

const showUnavailableAlert = () =>
  alert({ title: 'Link unavailable in the app', message: 'Contact the team for help with this page.' });

/** Opens a screen from a page that people also read while they sign up, where most other screens aren't at hand. */
export function useOpenScreen(): (target: RouteTarget) => void {
  const navigation = useNavigation();
  const route = useRoute();
  return ({ name, params }) => {
    const { routeNames = [], routes = [] } = navigation.getState() ?? {};
    // One guide leads to another, and back.
    if (name === route.name) navigation.dispatch(StackActions.push(name, params));
    else if (routeNames.some((routeName) => routeName === name)) {
      // A link that names nothing goes back to its page where that lies beneath, with what was filled in there.
      const pop = !params && routes.at(-2)?.name === name;
      navigation.dispatch(CommonActions.navigate(name, params, { pop, merge: true }));
    } else if (hasMainStack()) navigateToTarget({ name, params });
    else void showUnavailableAlert();
  };
}

/** Follows the links of a document from the screen that shows it. */
export function useOpenContentLink(): (href: string) => void {
  const openScreen = useOpenScreen();
  return (href) => {
    const target = contentLinkTarget(href);
    if (target === 'unavailable') void showUnavailableAlert();
    else if (target && 'screen' in target) openScreen(target.screen);
    else if (target) {
      void openUrlOrAlert(target.url, { title: 'Could not open link', message: 'Please try again.' });
    }
  };
}
