/*
 * Works the dialogs through which team accounts are created, given members and deleted, and an
 * organization is renamed. addTeamAccount leaves the editor open, addMember and toggleGrant act
 * inside it, and saveTeamAccount closes it, so a test calls them in that order.
 */
import type { Locator, Page } from 'playwright-core';

/** The organizations and their team accounts, with the dialogs that open over them. */
export class OrganizationPage {
  readonly teamAccounts: Locator;
  readonly editor: Locator;

  constructor(private readonly page: Page) {
    this.teamAccounts = page.locator('app-stacked-page', { hasText: 'Accounts' }).locator('li');
    this.editor = page.locator('app-account-equipo-edit-popup');
  }

  async addTeamAccount(name: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Create Account Equipo' }).click();
    await this.editor.getByLabel('Name').fill(name);
  }

  async addMember(email: string): Promise<void> {
    const emails = this.editor.getByRole('textbox', { name: 'Email' });
    // Counted before the click, because the new field comes after the existing ones: with two
    // members, place is 2 and nth(2) is the third field, which fill waits for.
    const place = await emails.count();
    await this.editor.getByRole('button', { name: 'Add User' }).click();
    await emails.nth(place).fill(email);
  }

  /** The members stand in the order in which they were added. */
  async toggleGrant(member: number, grant: string): Promise<void> {
    // Relies on one button of this name for each member, so the position among them, from 0, is
    // the member's.
    await this.editor.getByRole('button', { name: grant }).nth(member).click();
  }

  async saveTeamAccount(): Promise<void> {
    await this.editor.getByRole('button', { name: 'Confirm' }).click();
    await this.editor.waitFor({ state: 'detached' });
  }

  async deleteTeamAccount(name: string): Promise<void> {
    await this.teamAccounts.filter({ hasText: name }).getByRole('button').click();
    await this.page.getByRole('button', { name: 'Confirm' }).click();
  }

  /** On a phone, from the list that the header opens. */
  async rename(organization: string, name: string): Promise<void> {
    const list = this.page.locator('app-organization-select-popover');
    await list.locator('.row', { hasText: organization }).getByRole('button', { name: 'Options' }).click();
    await this.page.getByRole('button', { name: 'Rename' }).click();
    await this.page.getByLabel('Type the new name for your account').fill(name);
    await this.page.getByRole('button', { name: 'Confirm' }).click();
    // Returns only once the list shows the new name in full.
    await list.getByText(name, { exact: true }).waitFor();
  }
}
