/*
 * Shows the title of the current scouting page and a row of buttons that lead to the pages. The
 * current page is worked out once, on construction, from the last segment of the router's address.
 * A click marks its button at once and then navigates to the address that `scoutingAddress`
 * builds, while the title stays as it was set.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { scoutingAddress } from './scouting-address';

/**
 * The first entry doubles as the fallback for addresses that match no key, so the order matters
 * beyond the display.
 */
const PAGES = [
  { key: 'dashboard', name: 'Dashboard' },
  { key: 'watchlist', name: 'Watchlist' },
  { key: 'playlist', name: 'Playlist' },
] as const;
/** Only its address leads to it. */
const HIDDEN_PAGE = { key: 'reports', name: 'Reports' } as const;

/**
 * Taken from `PAGES` alone, so the compiler refuses the hidden page as a target of `onChangePage`.
 */
type PageKey = (typeof PAGES)[number]['key'];

/** Names the page of the scouting area, and leads to the others. */
@Component({
  selector: 'app-scouting-header',
  imports: [TranslatePipe],
  template: `
    <h1>Scouting {{ pageName }}</h1>
    <nav>
      @for (page of pages; track page.key) {
        <button
          type="button"
          [attr.aria-current]="page.key === selectedPage ? 'page' : null"
          (click)="onChangePage(page.key)"
        >
          {{ page.name | translate }}
        </button>
      }
    </nav>
  `,
  styles: `
    nav {
      --gap: var(--vel-space-1);
      display: flex;
      flex-wrap: wrap;
      column-gap: calc(2 * var(--gap) + 1px);
      clip-path: inset(-4px -4px -4px -3px); // no rule before the first of a line

      // Below the title.
      @media (width < 768px) {
        margin-left: var(--vel-space-1);
        font-size: var(--vel-text-small);
        line-height: 24px;
      }

      // Short of the icons: longer languages just fit, or take a second line.
      @media (width < 480px) {
        --gap: 3px;
        font-size: 0.75rem;
      }
    }

    button {
      position: relative;
      padding: 0;
      border: 0;
      background: none;
      color: var(--vel-action);
      font-size: inherit;
      font-weight: 600;
      line-height: inherit;
      white-space: nowrap;
      cursor: pointer;

      &::before {
        position: absolute;
        inset: 0 auto 0 calc(-1px - var(--gap));
        border-left: 1px solid var(--vel-muted);
        content: '';
      }

      &[aria-current] {
        color: var(--vel-ink);
        text-decoration: underline;
        text-decoration-color: var(--vel-primary);
        text-decoration-thickness: 2px;
        text-underline-offset: 4px;
      }
    }
  `,
})
export class ScoutingHeaderComponent {
  private readonly core = inject(CoreService);

  protected readonly pages = PAGES;
  protected readonly pageName: string;
  /**
   * Wider than `PageKey` because it can also hold 'reports', and then no button is marked.
   */
  protected selectedPage: string;

  constructor() {
    // Query and fragment go first: an address that ends in 'watchlist?x=1' has to give 'watchlist'
    // as its last segment.
    const path = inject(Router).url.split(/[?#]/)[0].split('/');
    // The segment of an analysis tab, such as 'team', matches no key and so counts as the
    // dashboard.
    const page = [...PAGES, HIDDEN_PAGE].find(({ key }) => path.at(-1) === key) ?? PAGES[0];
    this.pageName = page.name;
    this.selectedPage = page.key;
  }

  protected onChangePage(page: PageKey): void {
    this.selectedPage = page;
    // The dashboard has no segment of its own: its address ends in 'scouting', while the other
    // pages append their key.
    void this.core.navCtrl.navigateRoot(scoutingAddress(this.core, ...(page === 'dashboard' ? [] : [page])));
  }
}
