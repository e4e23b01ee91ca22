import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { TokenPair } from '../src/app/api/model/registration.model';
import { SideMenu } from './pages/side-menu';
import { SignInPage } from './pages/sign-in-page';

/** Somebody who uses the app, told by what he does and sees. */
export class User {
  readonly signInPage: SignInPage;
  readonly menu: SideMenu;
  /** What the back end gave him last. */
  tokens?: TokenPair;

  constructor(readonly page: Page) {
    this.signInPage = new SignInPage(page);
    this.menu = new SideMenu(page);
    page.on('response', async (response) => {
      if (response.ok() && response.url().includes('/registration/login')) this.tokens = await response.json();
    });
  }

  async opens(address: string): Promise<void> {
    await this.page.goto(address);
  }

  async sees(text: string): Promise<void> {
    await this.page.getByText(text).filter({ visible: true }).first().waitFor();
  }

  async isAt(address: string): Promise<void> {
    await expect.poll(() => new URL(this.page.url()).pathname, { timeout: 15_000 }).toBe(address);
  }
}
