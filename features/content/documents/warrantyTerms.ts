/*
 * Builds the warranty terms as one HTML string, with the names of the provider and broker and the
 * address of the plan information filled in from `settings`. The text follows an order through its
 * stages: quote, payment, issuance, cover and the sharing of details. It ends in two links back
 * into the site. The string is put together once, when the module loads, and holds no state.
 */
import { settings } from '@/core/settings';

/**
 * Read once at load, so a later change to `settings` does not reach the finished text.
 */
const { WARRANTY_BROKER_NAME, WARRANTY_PLANS_URL, WARRANTY_PROVIDER_NAME } = settings;

/**
 * A backtick or a dollar sign followed by a brace would need escaping in this text, while quotes
 * and apostrophes would not. The links to the privacy policy, the quotes and the contact page are
 * root-relative, so whatever shows the string has to resolve them. The version date is plain text
 * and stays the same until it is edited along with the wording.
 */
export const warrantyTerms = `
<div class="header">
  <h1>From your quote to your cover</h1>
  <p class="lead">Velostra takes your order and your payment. The warranty itself is issued by ${WARRANTY_PROVIDER_NAME} and
    arranged through ${WARRANTY_BROKER_NAME}, the broker. We are neither the insurer nor the one who decides on claims.</p>
</div>

<h2>Quote and payment</h2>
<p>The estimate that you see while you fill in the form is a guide. Your quote is the price that we confirm afterwards,
  including VAT, and it stands until the time that it shows. Asking for it costs nothing. You pay by card on our payment
  provider&#x27;s own page, and what you pay for is a warranty order, not a vehicle.</p>

<h2>Issuance and cover</h2>
<p>Payment does not start your cover. After it, our team arranges the warranty with the broker. You are covered once the
  warranty has been issued and its start date confirmed, and your order then shows the reference and both dates.</p>
<p>If the cover that you chose can&#x27;t be arranged, for example because of the vehicle&#x27;s age, mileage or service
  history, we contact you and refund your payment in full.</p>
<p>Faults that you knew of, or that were there before the cover began, are not covered. Describe the vehicle correctly and
  have it serviced on time, or a claim may be refused.</p>
<p><a href="${WARRANTY_PLANS_URL}" target="_blank" rel="noopener">${WARRANTY_PROVIDER_NAME}&#x27;s plan information</a> lists the
  parts that are covered, the repair limits, the labour rates and the exclusions. What counts in the end is the plan that is
  issued to you. Read it when it arrives: it also says how you claim, and until when you can cancel.</p>

<h2>Your information</h2>
<p>To arrange the warranty, we share your contact details and the details of your vehicle with ${WARRANTY_BROKER_NAME} and
  ${WARRANTY_PROVIDER_NAME}. Our <a href="/privacy-policy">Privacy Policy</a> says how we look after them.</p>
<p class="date">Version of 29 November 2026</p>

<div class="actions">
  <a href="/services/warranty">Back to warranty quotes</a>
  <a href="/contact">Contact the team</a>
</div>
`;
