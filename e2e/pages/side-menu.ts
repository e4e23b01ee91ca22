import type { Page } from 'playwright-core';

export class SideMenu {
  private readonly nav = this.page.getByRole('navigation', { name: 'Menu' });

  constructor(private readonly page: Page) {}
}
