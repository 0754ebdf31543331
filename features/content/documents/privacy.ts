/*
 * Builds the privacy policy as one HTML string, filling the company's and the feed partner's
 * details from the settings into fixed text. The template is evaluated once, when the module
 * loads, so the constants and the `mail` helper must stand above it. `PrivacyPolicyScreen` then
 * takes the finished string from `nativeDocuments`. Links to other documents are website paths
 * such as `/cookie-policy`, while requests about data open an e-mail.
 */
import { settings } from '@/core/settings';

/**
 * The company's name and number appear in section 1, and the feed partner's details only in
 * section 7. `CONTACT_EMAIL` is used in several sections, both as a link target and as visible
 * text. The values are inserted as they are, so they have to be valid as HTML text. A different
 * value for any of them also gives a different finished policy, even if the template is untouched.
 */
const {
  COMPANY_NAME,
  COMPANY_NUMBER,
  CONTACT_EMAIL,
  FEED_PARTNER_NAME,
  FEED_PRODUCT_NAME,
  FEED_PRIVACY_EMAIL,
} = settings;
/**
 * The setting separates the lines of the address with `|`, and the policy needs them in one
 * sentence: `A|B|C` becomes `A, B, C`. A value without a bar stays as it is. Spaces around a bar
 * are kept, so the setting should have none. The setting must be present, since `split` runs as
 * soon as the module loads.
 */
const COMPANY_OFFICE = settings.COMPANY_ADDRESS.split('|').join(', ');

/**
 * Makes a link that opens an e-mail with its subject filled in. The subject is encoded because a
 * space, `&` or `#` has no place in a URL as it is: `Account deletion` becomes
 * `Account%20deletion`, and a product name such as `A & B` becomes `A%20%26%20B`, where a bare `&`
 * would end the subject early. Double quotes are encoded as well, so a subject can't close the
 * `href` attribute around it. The address is inserted unchanged and must already be valid in a
 * URL. The plain contact link in section 1 has no subject and doesn't use this helper.
 */
const mail = (address: string, subject: string) => `mailto:${address}?subject=${encodeURIComponent(subject)}`;

/**
 * `PARTNER_DISCLOSURE` identifies this text by its hash. When you change the text, update its date and the
 * setting `EXPO_PUBLIC_APP_PRIVACY_SHA256`.
 */
export const privacy = `
<div class="header">
  <p class="eyebrow">Privacy</p>
  <h1>How we look after your data</h1>
  <p class="date">Last updated: 2 January 2027</p>
  <p class="lead">Buying or selling a vehicle takes trust, and some of your details. This policy says which we use, why,
    who else sees them, and what you can do about it. It covers the Velostra app and the Velostra website.</p>
</div>

<section>
  <h2>1. Who is responsible</h2>
  <p>${COMPANY_NAME} decides how your data are used and is their controller. We are registered in England and Wales under
    number ${COMPANY_NUMBER}. Our registered office is at ${COMPANY_OFFICE}.</p>
  <p>For anything that concerns your data, write to <a href="mailto:${CONTACT_EMAIL}">${CONTACT_EMAIL}</a>. A person will
    read it.</p>
</section>

<section>
  <h2>2. Who may hold an account</h2>
  <p>Accounts are for people aged 18 or over, and for businesses. We do not knowingly collect data about children. If you
    believe that a child has opened an account, tell us and we will remove it.</p>
  <p>If you work for a dealership, its owner invites you, decides what you may do, and can see what you have done in its
    name.</p>
</section>

<section>
  <h2>3. What we collect</h2>
  <p>What we hold about you depends on what you do here. Much of it you give us yourself:</p>
  <ul>
    <li><strong>Account and contact details:</strong> your name, e-mail address, telephone number and photo.</li>
    <li><strong>Location:</strong> your town and postcode, and your address if you have it verified. If you allow it,
      your device&#x27;s position, once, to fill in where the vehicle that you sell stands.</li>
    <li><strong>Vehicles and listings:</strong> registrations, descriptions, declared faults, photographs, prices, bids
      and offers.</li>
    <li><strong>Verification of partner accounts:</strong> company and VAT details, proof of identity and address, and
      the names of those who own and run the business.</li>
    <li><strong>Services, warranties and insurance:</strong> the vehicle, the addresses and the dates that a quote or a
      booking needs.</li>
    <li><strong>Enquiries without an account:</strong> your name, your contact details and your question about a
      vehicle.</li>
    <li><strong>Finance referrals:</strong> your name, e-mail address, telephone number, and the vehicle that you have in
      mind. We do not ask about your income.</li>
    <li><strong>Payments and payouts:</strong> what was paid, when and for what, and the bank details to which we pay
      you. Card numbers go straight to our payment provider; we never see them.</li>
    <li><strong>Messages and reports:</strong> your conversations on the marketplace, reviews, and problems that you
      report.</li>
    <li><strong>Notifications:</strong> your device&#x27;s push token, and which messages you want to receive.</li>
    <li><strong>Technical data:</strong> the app&#x27;s version, the kind of device, a random number for each
      installation, whether the app is open, and errors that it meets.</li>
    <li><strong>The assistant Quillo:</strong> what you ask it, and what it answers.</li>
  </ul>
  <p>When you add photos, your device shows its own picker. We receive only the pictures that you choose, not your photo
    library.</p>
</section>

<section>
  <h2>4. Why we use it</h2>
  <p>Most of it we need to fulfil our contract with you: to run your account, to show your listings, to take bids and
    offers, to bring buyer and seller together, and to make and receive payments.</p>
  <p>Some of it serves our legitimate interest in a marketplace that is safe and works: checking listings, preventing
    fraud, settling disputes, mending faults, and counting how many people use the app.</p>
  <p>Some of it the law requires, such as records for tax, and checks against money laundering.</p>
  <p>For the rest we ask for your consent: your device&#x27;s position, push notifications, advertising by e-mail (if we
    ever send it), optional cookies, and whatever you send to the AI assistant. You can withdraw it at any time, and what
    was done before remains lawful.</p>
</section>

<section>
  <h2>5. The AI assistant and the companies that work for us</h2>
  <p>The assistant Quillo, our AI search and our drafts for descriptions use a service of OpenAI. Your question and the
    latest part of the conversation are sent there, but only after you have agreed in the app. For a description we send
    the details of the vehicle and, for dealers, the introduction, general location and warranty details of the
    dealership, without contact details. Please leave out passwords, card numbers and other people&#x27;s data.</p>
  <p>In the support chat Quillo answers until you pause it in the menu there.</p>
  <p>Other companies process data on our behalf: for sign-in and file storage, card payments and payouts, e-mail and push
    notifications, postcodes and vehicle data. Each receives only what its task needs, and may use it for nothing
    else.</p>
  <p>No decision that has legal effect for you is made by a computer alone. People review listings, verifications and
    disputes.</p>
</section>

<section>
  <h2>6. Advertising, analytics and cookies</h2>
  <p>The app contains no advertising networks and no trackers of other companies. Businesses that we promote are shown as
    such; a link to one may tell it that you come from us. The app tells us that it has been opened for the first time,
    and how many people are using it.</p>
  <p>The website uses cookies: some that it cannot do without, and others for analytics and marketing if you allow them.
    Our <a href="/cookie-policy">cookie policy</a> says more.</p>
  <p>If you allow marketing cookies there, Google may measure whether an advertisement has led you to us.
    <a href="https://policies.google.com/technologies/ads" target="_blank" rel="noopener">Google explains how it uses
    data in advertising</a>.</p>
</section>

<section>
  <h2>7. Who else sees your data</h2>
  <p>Everybody can see your listings, with your name or that of your business, your town and your reviews, and a
    dealership&#x27;s address, telephone number and website. While a private seller offers a vehicle on Retail, signed-in
    people can see that seller&#x27;s telephone number. A private seller&#x27;s street, and anybody&#x27;s e-mail address
    and bank details, are never part of a listing.</p>
  <p>Whoever you deal with sees more. A dealership sees your e-mail address with your offer on Retail. A private seller
    sees it once the price is agreed. After an auction, once the buyer fee is settled, the winner and the seller receive
    each other&#x27;s names and contact details. Providers receive your name, telephone number and e-mail address, and the
    addresses and the vehicle for the job that you book with them. Insurers, warranty firms and lenders receive what you
    send them through us. If you press “Call” on a dealership&#x27;s vehicle while signed in, the dealership sees your name
    and telephone number. A dealership that has bought your vehicle sees your name, telephone number, e-mail address and
    the address that you have had verified.</p>
  <p>We may pass on the public details of eligible listings to approved automotive partners. ${FEED_PARTNER_NAME} shows them
    in its ${FEED_PRODUCT_NAME} to authorised dealers for research. It matches vehicles in a protected form, keeps what it
    may record of a vehicle for up to 36 months, and shows photographs only while the listing is live. Your name, your
    contact details and your messages are never part of it.</p>
  <p>You can object to this at any time. Write to us about
    <a href="${mail(CONTACT_EMAIL, 'Partner listing privacy')}">partner listings</a>, or to
    <a href="${mail(FEED_PRIVACY_EMAIL, `${FEED_PRODUCT_NAME} privacy`)}">${FEED_PARTNER_NAME}&#x27;s privacy team</a>.</p>
  <p>We give data to the police, to courts and to authorities where the law obliges us to, and never sell them.</p>
</section>

<section>
  <h2>8. Data outside the United Kingdom</h2>
  <p>Some of the companies that work for us are in the European Union or in the United States. Data go there only if the UK
    has recognised the protection in that country, or if we have agreed on the safeguards that UK law provides for. Ask us
    for a copy.</p>
</section>

<section>
  <h2>9. How long we keep it</h2>
  <p>We keep your account for as long as you use it. Records of sales, payments and invoices are kept for six years after
    the end of the tax year, since the law requires it.</p>
  <p>Verification documents are deleted when they are no longer needed to show that a business was checked.</p>
  <p>Conversations about a sale are kept for as long as either side could still make a claim from it.</p>
  <p>Technical data are deleted, or no longer tied to you, after 14 months.</p>
</section>

<section>
  <h2>10. Deleting your account</h2>
  <p>You can <a href="/delete-account">delete your account</a> yourself, in the settings under Security, once nothing is
    left that has been paid for. It takes effect at once and cannot be undone. Your active listings are withdrawn and your
    personal details removed, apart from the records that we have to keep.</p>
  <p>If you can&#x27;t sign in, <a href="${mail(CONTACT_EMAIL, 'Account deletion')}">ask us by e-mail</a>, from the address
    that you use for your account. We delete it within 30 days.</p>
</section>

<section>
  <h2>11. Your rights</h2>
  <p><strong>You decide about your data.</strong> You can ask for a copy of them, have mistakes corrected, have them
    deleted or their use restricted, and take them with you in a form that other services can read.</p>
  <p>You can object to anything that we base on our legitimate interest, and to advertising without giving a reason. Write
    to us: it costs nothing, and we answer within a month.</p>
  <p>If you are not happy with our answer, you can complain to the Information Commissioner&#x27;s Office at any
    time.</p>
</section>

<section>
  <h2>12. Security</h2>
  <p>Data travel encrypted between your device and our servers. The app keeps your session in your phone&#x27;s protected
    storage. Identity papers and handover photographs lie in private storage, and are open only to those who review
    them.</p>
  <p>No system is perfectly safe. If a breach puts you at risk, we tell you and the authorities without delay.</p>
  <p>You can help: use a password that you use nowhere else, and never pass on a code that we have sent you.</p>
</section>

<section>
  <h2>13. Changes to this policy</h2>
  <p>When we change this policy, we renew the date at its top. If the change matters to you, the app or an e-mail tells you
    before it takes effect.</p>
  <p>Ask us for an earlier version if you need one.</p>
</section>

<div class="actions">
  <a href="/terms">Terms &amp; Conditions</a>
  <a href="/cookie-policy">Cookies and privacy</a>
  <a href="/delete-account">Delete your account</a>
</div>
`;
