import type { BrowserContext, ConsoleMessage, Locator, Page } from '@playwright/test';

type Role = Parameters<Page['getByRole']>[0];
type Name = string | RegExp;

const pressable: Role[] = ['button', 'link', 'tab', 'menuitem', 'radio', 'checkbox', 'switch', 'option'];

/** A user with the app open in `page`. */
export class Visitor {
  /** Uncaught errors in the page, and errors in the console, including failed requests. */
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

  /** Finds a visible control by its accessible name. */
  control(name: Name, role?: Role): Locator {
    const [first, ...others] = (role ? [role] : pressable).map((kind) =>
      this.page.getByRole(kind, { name, exact: true }),
    ) as [Locator, ...Locator[]];
    return others.reduce((all, one) => all.or(one), first).filter({ visible: true });
  }

  async press(name: Name, role?: Role): Promise<void> {
    await this.control(name, role).click();
  }

  /** Replaces the text in the field with this label. */
  async fill(label: Name, text: string): Promise<void> {
    await this.page.getByLabel(label, { exact: true }).filter({ visible: true }).fill(text);
  }

  text(text: Name): Locator {
    return this.page.getByText(text).filter({ visible: true });
  }

  /** Waits until the text is visible. */
  async sees(text: Name): Promise<void> {
    await this.text(text).first().waitFor();
  }

  /**
   * Starts watching for a text that shows only for a moment, which `sees` could miss on a busy machine. Returns a
   * function that waits until the text has appeared.
   */
  async watchFor(text: string): Promise<() => Promise<unknown>> {
    const watched = await this.page.evaluateHandle((wanted) => {
      const found = { wasSeen: false };
      new MutationObserver(() => {
        found.wasSeen ||= document.body.textContent?.includes(wanted) ?? false;
      }).observe(document.body, { subtree: true, childList: true, characterData: true });
      return found;
    }, text);
    return () => this.page.waitForFunction(({ wasSeen }) => wasSeen, watched);
  }

  /** Waits until the text is not visible. */
  async doesNotSee(text: Name): Promise<void> {
    await this.text(text).first().waitFor({ state: 'hidden' });
  }
}

function describe(message: ConsoleMessage): string {
  const { url } = message.location();
  return url && message.text().startsWith('Failed to load resource')
    ? `${message.text()} ${url}`
    : message.text();
}
