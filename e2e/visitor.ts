import type { BrowserContext, ConsoleMessage, Locator, Page } from 'playwright-core';

type Role = Parameters<Page['getByRole']>[0];
type Name = string | RegExp;

const pressable: Role[] = ['button', 'link', 'tab', 'menuitem', 'radio', 'checkbox', 'switch', 'option'];

/** One person with the app open in a browser of their own. */
export class Visitor {
  /** What went wrong in the page: uncaught errors, and what the app wrote to the console as an error. */
  readonly errors: string[] = [];

  constructor(
    readonly name: string,
    readonly page: Page,
    readonly context: BrowserContext,
  ) {
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') this.errors.push(describe(message));
    });
  }

  /** A control that can be seen now, by the name that a screen reader says. */
  control(name: Name, role?: Role): Locator {
    const [first, ...others] = (role ? [role] : pressable).map((kind) =>
      this.page.getByRole(kind, { name, exact: true }),
    ) as [Locator, ...Locator[]];
    return others.reduce((all, one) => all.or(one), first).filter({ visible: true });
  }

  async press(name: Name, role?: Role): Promise<void> {
    await this.control(name, role).click();
  }

  /** Types into the field with this label, in place of what it held. */
  async fill(label: Name, text: string): Promise<void> {
    await this.page.getByLabel(label, { exact: true }).filter({ visible: true }).fill(text);
  }

  text(text: Name): Locator {
    return this.page.getByText(text).filter({ visible: true });
  }

  /** Waits until the text can be read. */
  async sees(text: Name): Promise<void> {
    await this.text(text).first().waitFor();
  }

  /**
   * For a text that stands for a moment only: a busy machine might look too late. Notes from now on whether it comes, and
   * gives what waits for that.
   */
  async watchFor(text: string): Promise<() => Promise<unknown>> {
    const news = await this.page.evaluateHandle((wanted) => {
      const found = { hasCome: false };
      new MutationObserver(() => {
        found.hasCome ||= document.body.textContent?.includes(wanted) ?? false;
      }).observe(document.body, { subtree: true, childList: true, characterData: true });
      return found;
    }, text);
    return () => this.page.waitForFunction(({ hasCome }) => hasCome, news);
  }

  /** Waits until the text can no longer be read. */
  async missesText(text: Name): Promise<void> {
    await this.text(text).first().waitFor({ state: 'hidden' });
  }
}

function describe(message: ConsoleMessage): string {
  const { url } = message.location();
  return url && message.text().startsWith('Failed to load resource')
    ? `${message.text()} ${url}`
    : message.text();
}
