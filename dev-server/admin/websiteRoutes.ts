import { escapeHtml, htmlPage } from '../kit/htmlPage';
import { anyone, get, type Router } from '../kit/routes';

/** Stands in for the website's admin pages, which the app links to. */
export const adminWebsite: Router = {
  routes: [
    get('/dashboard/admin/*page', anyone, {}, ({ params }) => {
      const name = params.page.replaceAll('-', ' ');
      return htmlPage(
        'Administrators’ area',
        `<h1>${escapeHtml(name.charAt(0).toUpperCase() + name.slice(1))}</h1>
<p>On the real marketplace, this page of the website opens here. You can close it and go back to Velostra.</p>`,
      );
    }),
  ],
};
