import { asText, page } from '../kit/page';
import { type Area, anyone, get } from '../kit/routes';

/** Stands in for the website's administrators' area, to which the app leads for what it doesn't do itself. */
export const adminWebsite: Area = {
  routes: [
    get('/dashboard/admin/*page', anyone, {}, ({ params }) => {
      const name = params.page.replaceAll('-', ' ');
      return page(
        'Administrators’ area',
        `<h1>${asText(name.charAt(0).toUpperCase() + name.slice(1))}</h1>
<p>On the real marketplace, this page of the website opens here. You can close it and go back to Velostra.</p>`,
      );
    }),
  ],
};
