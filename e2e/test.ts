import { test as base, expect } from '@playwright/test';
import { type DevServer, startDevServer } from '@/dev-server/devServer';
import { type OpenAppOptions, openApp } from './openApp';
import type { Visitor } from './visitor';

type Fixtures = {
  /** A dev server with its own sample data for each test. */
  devServer: DevServer;
  /** Opens the app for a user, in a browser context of their own. */
  open: (opening?: OpenAppOptions) => Promise<Visitor>;
  /** Allows an error that the test causes. Any other error in a page opened with `open` fails the test. */
  expectError: (pattern: RegExp) => void;
  expectedErrors: RegExp[];
};

export const test = base.extend<Fixtures>({
  devServer: async ({}, use) => {
    const devServer = await startDevServer();
    await use(devServer);
    await devServer.close();
  },
  expectedErrors: async ({}, use) => use([]),
  expectError: async ({ expectedErrors }, use) => use((pattern) => void expectedErrors.push(pattern)),
  open: async ({ browser, baseURL, devServer, expectedErrors }, use) => {
    const visitors: Visitor[] = [];
    await use(async (opening) => {
      const visitor = await openApp(browser, baseURL as string, devServer, opening);
      visitors.push(visitor);
      return visitor;
    });
    await Promise.all(visitors.map(({ context }) => context.close()));
    const unexpected = visitors.flatMap(({ name, errors }) =>
      errors
        .filter((error) => !expectedErrors.some((pattern) => pattern.test(error)))
        .map((error) => `${name}: ${error}`),
    );
    expect(unexpected, 'Errors in the pages').toEqual([]);
  },
});

export { expect };
