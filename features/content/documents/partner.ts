/**
 * Holds the partner guide as a fixed HTML string, which `PartnerGuideScreen` renders through
 * `NativeRichContent`. It explains how to join, which documents each kind of business prepares,
 * and what each approval opens. Links are written as website paths and not as screen names, and a
 * path inside a query is encoded: `%2Fdashboard%2Fpartner` stands for `/dashboard/partner`. The
 * sign-up link appears both in the header and at the end, so change the two together. Requirements
 * are also repeated in the closing table, which must agree with the sections above it. A backtick
 * or `${` in the text would need a backslash.
 */
export const partner = `
<main>
  <div class="header">
    <p class="eyebrow">For the motor trade</p>
    <h1>One account for your business</h1>
    <p class="lead">Buy stock at auction, sell to retail customers, and take on deliveries or inspections. A Partner Account
      brings it together, and each part opens once we have checked what it needs.</p>
    <div class="actions">
      <a href="/auth/signup?role=DEALER">Create a Partner Account</a>
      <a href="/pricing/traders">See trader pricing</a>
      <a href="/auth/login?redirect=%2Fdashboard%2Fpartner">Sign in</a>
    </div>
  </div>

  <section>
    <h2>How to join</h2>
    <ol>
      <li>
        <p class="step">Step 1</p>
        <h3>Create your account</h3>
        <p>Use your business e-mail address and confirm it. If you already have a personal account, you can turn it into a
          business account in its settings.</p>
      </li>
      <li>
        <p class="step">Step 2</p>
        <h3>Sign the partner agreement</h3>
        <p>Read it in the app. Somebody who may sign for the business does so, once.</p>
      </li>
      <li>
        <p class="step">Step 3</p>
        <h3>Show who you are</h3>
        <p>Choose what you want to do, fill in your business details and add your documents. Dealers pay £1 to confirm their
          application.</p>
      </li>
      <li>
        <p class="step">Step 4</p>
        <h3>Start working</h3>
        <p>We check each document by hand. If one has to be corrected, you are told which and why, and send only that one
          again.</p>
      </li>
    </ol>
  </section>

  <section>
    <h2>What to prepare</h2>
    <article>
      <h3>Registered motor dealer</h3>
      <p>Your company number and registration certificate, the director&#x27;s photo ID, the name of the person of
        significant control, your website and, if you are registered, your VAT number and certificate.</p>
    </article>
    <article>
      <h3>Sole trader</h3>
      <p>Your own photo ID, a recent proof of address, and the name under which you trade. You need no company or VAT
        number.</p>
    </article>
    <article>
      <h3>Delivery, collection and recovery</h3>
      <p>Your motor trade insurance and your public liability insurance, both valid for the vehicles that you carry for
        others.</p>
    </article>
    <article>
      <h3>Vehicle inspection</h3>
      <p>Your public liability insurance. A technician&#x27;s qualification is not required, but customers like to see
        one.</p>
    </article>
    <p class="note">Send documents only through the account set-up, never by e-mail or chat. They are stored privately there,
      and only the people who review them can open them.</p>
  </section>

  <section>
    <h2>Finance, warranty and insurance providers</h2>
    <p>These partnerships begin with a conversation, since each needs an agreement and a technical connection of its own. Tell
      us what you offer and how you are authorised.</p>
    <div class="actions">
      <a href="/contact?topic=finance-partnership">Discuss a finance partnership</a>
      <a href="/contact?topic=warranty-partnership">Discuss a warranty partnership</a>
      <a href="/contact?topic=insurance-partnership">Discuss an insurance partnership</a>
    </div>
  </section>

  <section>
    <h2>What you can do, and when</h2>
    <table>
      <thead>
        <tr><th>What you want to do</th><th>What it needs</th></tr>
      </thead>
      <tbody>
        <tr><td>Advertise vehicles to retail customers</td><td>A business account and the signed partner agreement; the dealership&#x27;s stock tools open after verification</td></tr>
        <tr><td>Bid in dealer auctions</td><td>An approved dealer verification</td></tr>
        <tr><td>Deliver or inspect vehicles</td><td>An approval for that service, and a connected payout account</td></tr>
        <tr><td>Provide finance, warranty or insurance</td><td>An agreement with our partnerships team</td></tr>
      </tbody>
    </table>
  </section>

  <div class="actions">
    <a href="/auth/signup?role=DEALER">Create a Partner Account</a>
    <a href="/contact">Ask us a question</a>
  </div>
</main>
`;
