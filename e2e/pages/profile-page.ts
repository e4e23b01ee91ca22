/*
 * Shows and changes a user's profile; press only clicks, so what follows from a button is for the
 * caller to await.
 */
import type { Locator, Page } from 'playwright-core';

export class ProfilePage {
  readonly firstName: Locator;
  readonly picture: Locator;

  constructor(private readonly page: Page) {
    this.firstName = page.getByLabel('First Name');
    this.picture = page.locator('app-profile-form app-picture-button img');
  }

  async choosePicture(file: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Change picture' }).click();
    // Goes straight to the input, so no file chooser has to be handled; the dialog must then close
    // without another click.
    await this.page.locator('page-addimagecomponent input').setInputFiles(file);
    await this.page.locator('page-addimagecomponent').waitFor({ state: 'detached' });
  }

  async press(button: 'Edit' | 'Save' | 'Cancel' | 'Delete user' | 'Continue'): Promise<void> {
    await this.page.getByRole('button', { name: button }).click();
  }
}
