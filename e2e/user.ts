import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { TokenPair } from '../src/app/api/model/registration.model';
import { PageHeader } from './pages/page-header';
import { SideMenu } from './pages/side-menu';
import { SignInPage } from './pages/sign-in-page';
import { StartGamePage } from './pages/start-game-page';
import { TrackingPage } from './pages/tracking-page';
import { VideoTrackingPage } from './pages/video-tracking-page';

/** Somebody in front of his browser, told by what he does and sees. */
export class User {
  readonly signInPage: SignInPage;
  readonly menu: SideMenu;
  readonly header: PageHeader;
  /** What the back end gave him last. */
  tokens?: TokenPair;
  /** Status and address of everything that his browser was answered. */
  readonly answers: string[] = [];

  constructor(readonly page: Page) {
    this.signInPage = new SignInPage(page);
    this.menu = new SideMenu(page);
    this.header = new PageHeader(page);
    page.on('response', async (response) => {
      this.answers.push(`${response.status()} ${new URL(response.url()).pathname}`);
      if (!response.ok() || !response.url().includes('/registration/login')) return;
      this.tokens = await response.json().catch(() => this.tokens); // a page that is left takes its answers along
    });
  }

  /** From the first address to the first page of a coach who may do everything. */
  async signsInAsCoach(): Promise<void> {
    await this.opens('/');
    await this.signInPage.signIn('coach@albanord.example');
    await this.isAt('/account/1/team/select');
  }

  /** From the first address to the lists of the whole installation. */
  async opensSuperAdminArea(): Promise<void> {
    await this.opens('/');
    await this.signInPage.signIn('admin@velmora.example');
    await this.isAt('/account/1/game/search');
    await this.menu.choose('General', 'Super Admin Menu');
    await this.isAt('/super-admin');
  }

  /** Alba Nord against Costa Verde. From the first address to both line-ups. */
  async startsGame(type: 'Complete' | 'Simple' = 'Complete'): Promise<TrackingPage> {
    await this.startsGameWith(type);
    return new TrackingPage(this.page);
  }

  /** The same one afterwards, from its video. */
  async startsVideoGame(): Promise<VideoTrackingPage> {
    await this.startsGameWith('Complete', 'Pre/Post Game');
    return new VideoTrackingPage(this.page);
  }

  async opens(address: string): Promise<void> {
    await this.page.goto(address);
  }

  async reloads(): Promise<void> {
    await this.page.reload();
  }

  async sees(text: string): Promise<void> {
    await this.page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor();
  }

  /** Resolves once the page stands alone: for a moment the one that was left is still beside it. */
  async isAt(address: string): Promise<void> {
    await expect.poll(() => this.page.url().replace(/^.*?\/\/[^/]*/, ''), { timeout: 20_000 }).toBe(address);
    const besideAnother = '.ion-page:not(.ion-page-hidden) ~ .ion-page:not(.ion-page-hidden)';
    await this.page.locator(besideAnother).first().waitFor({ state: 'detached' });
  }

  /** The number of the game that his browser told the back end about last. */
  get gameId(): number {
    return Number(this.answers.findLast((answer) => /\/game\/\d/.test(answer))?.match(/\/game\/(\d+)/)![1]);
  }

  /** The addresses that his back button may lead to, the current one included. */
  history(): Promise<string[]> {
    return this.page.evaluate('navigation.entries().map(({ url }) => url.replace(location.origin, ""))');
  }

  /** Keeps the requests to an address back until the returned function is called. */
  async holds(address: string): Promise<() => void> {
    let release = (): void => undefined;
    const released = new Promise<void>((resolve) => (release = resolve));
    await this.page.route(address, (route) => released.then(() => route.continue()));
    return release;
  }

  private async startsGameWith(...types: string[]): Promise<void> {
    await this.signsInAsCoach();
    await this.menu.choose('Create Game', 'New Game');
    const form = new StartGamePage(this.page);
    await form.chooseTeams('Alba Nord', 'Costa Verde');
    for (const type of types) await form.chooseType(type);
    await form.start();
  }
}
