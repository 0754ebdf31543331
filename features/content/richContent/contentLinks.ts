import { CommonActions, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { hasMainStack, navigateToTarget, type RouteTarget } from '@/core/navigationRef';
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { settings } from '@/core/settings';
import { isWebsiteHost, nativeContentTarget } from '@/navigation/links/nativeContentTarget';
import { alert } from '@/platform/dialog';

type Destination = { screen: RouteTarget } | { url: string } | 'unavailable' | null;

/** Returns where a link leads, or `null` if pressing it does nothing. */
export function contentLinkTarget(href: string): Destination {
  // An empty link, or one within the document.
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

/** Returns a function that opens a screen, or shows an alert if the screen isn't available. */
export function useOpenScreen(): (target: RouteTarget) => void {
  const navigation = useNavigation();
  const route = useRoute();
  return ({ name, params }) => {
    const { routeNames = [], routes = [] } = navigation.getState() ?? {};
    // If a guide links to another guide, for example, open a new screen, so that the user can go back.
    if (name === route.name) navigation.dispatch(StackActions.push(name, params));
    else if (routeNames.some((routeName) => routeName === name)) {
      // If a link without parameters leads to the previous screen, go back to it, so that its form keeps what was
      // typed.
      const pop = !params && routes.at(-2)?.name === name;
      navigation.dispatch(CommonActions.navigate(name, params, { pop, merge: true }));
    } else if (hasMainStack()) navigateToTarget({ name, params });
    else void showUnavailableAlert();
  };
}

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
