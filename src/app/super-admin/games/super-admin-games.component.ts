/*
 * Drives a tab with two lists of games. For the upper one it sends page, text and dates to
 * AdminUserService and takes games and count from that service's subjects. The lower one follows
 * the choice of a team account: its seasons are read first, then the games of one of them. Both
 * lists live in the service and not in the component, so the constructor has to empty the lower
 * one before it asks for the upper one's first page. Dates come from a popover, for the range as
 * well as for moving a single game.
 */
import { AsyncPipe, SlicePipe } from '@angular/common';
import { Component, DestroyRef, inject } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline, peopleOutline } from 'ionicons/icons';
import { DateTime } from 'luxon';
import { firstValueFrom } from 'rxjs';
import { AdminUserService } from '../../accounts/admin-user.service';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import type { Season } from '../../api/model/account.model';
import type { AdminGameDto, SeasonGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';
import {
  DateTimePopoverComponent,
  type PickedDateTime,
} from '../../core/widgets/date-time-popover/date-time-popover.component';
import { AccountDetailsModalComponent } from '../accounts-view/account-details-modal.component';
import { SearchLineComponent } from '../table/search-line.component';
import { TableFooterComponent } from '../../core/widgets/table-footer/table-footer.component';
import { underOverlay } from '../under-overlay';
import { AdminGameTableComponent, type RowAction } from './game-table.component';
import { type TeamAccountChoice, TeamAccountPickersComponent } from './team-account-pickers.component';

addIcons({ calendarOutline, peopleOutline });

type DateField = 'from' | 'to';

/** All games of the installation, and below those of one team account. */
@Component({
  selector: 'app-super-admin-games',
  imports: [
    AdminGameTableComponent,
    AsyncPipe,
    IonButton,
    IonIcon,
    SearchLineComponent,
    SlicePipe,
    TableFooterComponent,
    TeamAccountPickersComponent,
    TranslatePipe,
  ],
  templateUrl: './super-admin-games.component.html',
  styleUrl: './super-admin-games.component.scss',
})
export class SuperAdminGamesComponent {
  private readonly core = inject(CoreService);
  private readonly adminUserService = inject(AdminUserService);
  private readonly externalAccountEquipoService = inject(ExternalAccountEquipoService);
  private readonly destroyRef = inject(DestroyRef);

  /** Until the first page is there, these may be all games of the installation: those that the trackers tab has read. */
  protected readonly games$ = this.adminUserService.allGames$;
  protected readonly gamesCount$ = this.adminUserService.allGamesCount$;
  protected readonly teamAccountGames$ = this.adminUserService.games$;

  protected readonly viewAccount: RowAction = { heading: '', text: 'View Account', icon: 'people-outline' };
  protected readonly dateFields: readonly { name: DateField; label: string }[] = [
    { name: 'from', label: 'From Date' },
    { name: 'to', label: 'To Date' },
  ];

  protected readonly page = { pageNumber: 0, size: 20 };
  protected searchValue = '';
  protected dates: { [Name in DateField]?: DateTime } = {};

  constructor() {
    // The subject outlives the tab and may still hold the games of an earlier visit.
    this.showTeamAccountGames([]);
    this.clear();
  }

  /**
   * Starts over at page 0, since a narrower result may not reach the page now shown. The text goes
   * out in lower case, ALBA as alba, and an empty one as undefined.
   */
  protected search(): void {
    this.page.pageNumber = 0;
    this.fetchGames(this.searchValue.toLowerCase() || undefined);
  }

  protected onPageChange({ offset }: { offset: number }): void {
    this.page.pageNumber = offset;
    this.fetchGames(this.searchValue.toLowerCase());
  }

  protected onPageSizeChange(size: number): void {
    this.page.size = size;
    // Page 3 of 20 rows starts at row 60, which is no page start with 50 rows, so paging begins
    // anew.
    this.onPageChange({ offset: 0 });
  }

  /** Searches as soon as both ends of the range are there. */
  protected async openDatePicker(field: DateField): Promise<void> {
    const picked = await this.pickDate();
    // A picker closed without a date keeps the end that was chosen before.
    if (!picked) return;
    this.dates[field] = picked;
    if (this.dates.from && this.dates.to) this.search();
  }

  protected clear(): void {
    this.searchValue = '';
    this.dates = {};
    this.fetchGames();
  }

  protected async onOpenEditGameStatusPopup(game: AdminGameDto): Promise<void> {
    const date = await this.pickDate(DateTime.fromISO(game.date));
    if (!date) return;
    const change = this.core.gameDataService.changeDateToGame(game.id, date.toJSDate(), game.accountEquipoId);
    // The row changes only after the date is stored. Both outcomes are handled in one call, so a
    // failed change leaves the row as it was and doesn't make this method reject. A pick of 18:30
    // at +01:00 ends up in the row as 17:30 in UTC.
    await change.then(
      () => (game.date = date.toJSDate().toISOString()),
      () => undefined, // the log has it
    );
  }

  protected async onViewUserAccounts({ accountEquipoId }: AdminGameDto): Promise<void> {
    const { accountService } = this.core;
    const accountEquipos = await accountService.getAccountEquiposByEquiposIds(String(accountEquipoId)).catch(() => []);
    // The tab may be gone by the time the answer is there, and the modal would then open over
    // another page. A failed read counts as an empty list and opens nothing either.
    if (!accountEquipos.length || this.destroyRef.destroyed) return;
    await AccountDetailsModalComponent.Open(this.core, accountEquipos, [accountEquipos[0].account]);
  }

  protected async accountEquipoChange({ user, accountEquipo }: TeamAccountChoice): Promise<void> {
    // Emptied before anything is read, so neither a cleared choice nor a failed read leaves the
    // former team's games in view.
    this.showTeamAccountGames([]);
    if (!accountEquipo) return;
    const api = this.externalAccountEquipoService;
    await underOverlay(this.core, async () => {
      const seasons = await firstValueFrom(api.accountEquipoHandlerControllerReadSeasons(user.id, accountEquipo.id));
      const season = currentSeason(seasons);
      // A team account without seasons ends here with an empty list, as the next request needs the
      // id of a season.
      if (!season) return;
      this.showTeamAccountGames(
        await firstValueFrom(api.accountEquipoHandlerControllerReadGames(user.id, accountEquipo.id, season.id)),
      );
    });
  }

  protected showTeamAccountGames(games: SeasonGameDto[]): void {
    this.teamAccountGames$.next(games);
  }

  private fetchGames(filter?: string): void {
    const { page, dates } = this;
    // An end that isn't set stays undefined. The other becomes text in UTC: midnight of February 1
    // at +01:00 goes out as 2026-01-31T23:00:00.000Z.
    const [from, to] = [dates.from, dates.to].map((date) => date?.toJSDate().toISOString());
    void this.adminUserService.fetchGames(page.pageNumber, page.size, filter, from, to);
  }

  private async pickDate(dateTime?: DateTime): Promise<DateTime | undefined> {
    const picked = await openDialog<PickedDateTime>(this.core.popoverCtrl, async () => DateTimePopoverComponent, {
      componentProps: { dateTime },
      cssClass: 'global__dateTime-popover',
    });
    // Whatever else the popover hands back when it closes counts as no choice.
    return DateTime.isDateTime(picked) ? picked : undefined;
  }
}

/** The newest where none is marked as current. */
function currentSeason(seasons: readonly Season[]): Season | undefined {
  // sort works in place, so it gets a copy to leave the caller's list as it is. Ids 3, 5 and 4
  // without a mark give 5; an empty list gives undefined.
  return seasons.find(({ isCurrent }) => isCurrent) ?? [...seasons].sort((a, b) => b.id - a.id)[0];
}
