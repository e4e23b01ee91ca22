/*
 * Shows the scheduled games page by page and, for a chosen team account, its games and trackers.
 * The full game list arrives through a stream, is filtered by status and cut into pages in memory,
 * so turning a page sends no request. Choosing a team account filters that same list, prepares the
 * rows for the CSV export and then reads the account's trackers. Editing reads the possible
 * trackers under the overlay, asks for a choice and saves it, after which the games already on
 * screen are changed in place.
 */
import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { createOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { AdminUserService } from '../../accounts/admin-user.service';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import type { AccountEquipo } from '../../api/model/account.model';
import type { AdminGameDto, TrackerDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { Logger } from '../../core/logger';
import { saveAdminCsv } from '../admin-csv';
import { AdminGameTableComponent, type RowAction } from '../games/game-table.component';
import { type TeamAccountChoice, TeamAccountPickersComponent } from '../games/team-account-pickers.component';
import { ScheduleGameModalComponent } from '../schedule/schedule-game-modal.component';
import { TableFooterComponent } from '../../core/widgets/table-footer/table-footer.component';
import { underOverlay } from '../under-overlay';
import { pickTrackers } from './pick-trackers';

// Registers the icon under the name 'create-outline', by which the row action below refers to it.
addIcons({ createOutline });

/** Who tracks the scheduled games, of the whole installation and of one team account. */
@Component({
  selector: 'app-super-admin-trackers',
  imports: [AdminGameTableComponent, AsyncPipe, IonButton, TableFooterComponent, TeamAccountPickersComponent],
  templateUrl: './super-admin-trackers.component.html',
})
export class SuperAdminTrackersComponent {
  private readonly core = inject(CoreService);
  private readonly adminUserService = inject(AdminUserService);
  private readonly externalAccountEquipoService = inject(ExternalAccountEquipoService);
  private readonly logger = inject(Logger);
  private readonly destroyRef = inject(DestroyRef);

  /** Whatever their status. */
  protected readonly allGames$ = this.adminUserService.allGames$;
  protected readonly editTrackers: RowAction = { heading: 'Actions', text: 'Edit Trackers', icon: 'create-outline' };

  /**
   * Changed in place by the paging methods. The page number counts from zero.
   */
  protected readonly page = { pageNumber: 0, size: 20 };
  /** The scheduled ones. */
  protected allGames: readonly AdminGameDto[] = [];
  protected gamesPage: readonly AdminGameDto[] = [];
  /** Names for the ids in the games. */
  protected trackers: readonly TrackerDto[] = [];
  /**
   * Also tells whether an answer still belongs to the current choice, see accountEquipoChange.
   */
  protected selectedAccountEquipo: AccountEquipo | null = null;
  protected gamesForSelectedAccount: readonly AdminGameDto[] = [];
  /** The same games, as they are exported. */
  private scheduledGames: readonly object[] = [];

  /**
   * The subscriptions are made here because takeUntilDestroyed() without an argument needs an
   * injection context. Each new list of games is filtered again and shown from its first page.
   */
  constructor() {
    void this.adminUserService.getAllGames();
    void this.core.teamService.getTeamTrackers();
    this.core.teamService.trackers$.pipe(takeUntilDestroyed()).subscribe((trackers) => (this.trackers = trackers));
    this.allGames$.pipe(takeUntilDestroyed()).subscribe((games) => {
      this.allGames = games.filter(({ gameStatus }) => gameStatus === 'scheduled');
      this.onPageChange({ offset: 0 });
    });
  }

  /**
   * The offset is the index of a page, not of a row. With 45 games and a size of 20, offset 2
   * gives slice(40, 60), which holds the last 5 games.
   */
  protected onPageChange({ offset }: { offset: number }): void {
    const { page } = this;
    page.pageNumber = offset;
    this.gamesPage = this.allGames.slice(offset * page.size, (offset + 1) * page.size);
  }

  /**
   * Back to the first page, as the old index may lie behind the end: with 45 games, page 2 exists
   * at size 20 but would be empty at size 50.
   */
  protected onPageSizeChange(size: number): void {
    this.page.size = size;
    this.onPageChange({ offset: 0 });
  }

  /**
   * Emptying the shared trackers$ also empties the trackers here, through the subscription made in
   * the constructor.
   */
  protected onTeamAccountDropped(): void {
    this.core.teamService.trackers$.next([]);
    this.selectedAccountEquipo = null;
    this.gamesForSelectedAccount = [];
  }

  protected async accountEquipoChange({ user, accountEquipo }: TeamAccountChoice): Promise<void> {
    this.selectedAccountEquipo = accountEquipo;
    if (!accountEquipo) {
      this.core.teamService.trackers$.next([]);
      return;
    }
    // The games and their export rows are set before the request, so they are there even when the
    // trackers can't be read.
    this.gamesForSelectedAccount = this.allGames.filter((game) => game.accountEquipoId === accountEquipo.id);
    this.scheduledGames = this.gamesForSelectedAccount.map((game) => trackerCsvRow(game, accountEquipo));
    try {
      const trackers = await this.readTrackers(user.id, accountEquipo.id);
      // Another account may have been chosen while the request was running. Its late answer must
      // not replace the trackers of the newer choice.
      if (this.selectedAccountEquipo === accountEquipo) this.trackers = trackers;
    } catch (error) {
      this.logger.error('SuperAdminTrackersComponent.accountEquipoChange', error);
    }
  }

  /** The game's own trackers are ticked. */
  protected async onEditTrackers(game: AdminGameDto): Promise<void> {
    const { accountEquipoId } = game;
    let trackers: TrackerDto[] | undefined;
    // Trackers are read for a user and a team account together, so a member of the account has to
    // be found first, and the first one is taken. Without a failure text underOverlay swallows an
    // error. A failed request and an account without members therefore both leave the trackers
    // undefined, and the method ends below.
    await underOverlay(this.core, async () => {
      const ids = String(accountEquipoId);
      const [accountEquipo] = await this.core.accountService.getAccountEquiposByEquiposIds(ids);
      const [member] = accountEquipo?.users ?? [];
      if (member) trackers = await this.readTrackers(member.id!, accountEquipoId);
    });
    if (!trackers || this.destroyRef.destroyed) return;
    const chosen = (await pickTrackers(this.core, trackers, game.trackers))?.map(({ id }) => id);
    // Undefined means that nothing was chosen and nothing is saved. An empty array is truthy, so
    // unticking every tracker is saved as well.
    if (chosen) await this.saveTrackers(game, chosen);
  }

  protected scheduleGame(): void {
    void ScheduleGameModalComponent.Open(this.core);
  }

  protected exportToCsv(): void {
    saveAdminCsv('trackers-export.csv', this.scheduledGames);
  }

  private readTrackers(userId: number, accountEquipoId: number): Promise<TrackerDto[]> {
    const api = this.externalAccountEquipoService;
    return firstValueFrom(api.accountEquipoHandlerControllerGetTrackers(userId, accountEquipoId));
  }

  private async saveTrackers(game: AdminGameDto, trackers: number[]): Promise<void> {
    const { gameDataService, toastCtrl, trans } = this.core;
    try {
      // The games on screen are changed only after this request has succeeded, so a failure leaves
      // them as they were and shows a toast.
      await gameDataService.changeTrackersToGame(game.id, { trackers }, game.accountEquipoId);
      // The list may have been read anew since the dialog was opened.
      for (const shown of [...this.allGames, ...this.gamesForSelectedAccount]) {
        // Both lists are searched, because after a new read the account's games may be other
        // objects than those in the full list. Matching by id reaches both.
        if (shown.id === game.id) shown.trackers = trackers;
      }
    } catch {
      const message = trans.instant('The game could not be changed, please try it later!');
      await showIconToast(toastCtrl, 'danger', message, 10_000);
    }
  }
}

/**
 * Turns one game into a flat row for the export. Goals of 28 and 25 become the score "28 : 25",
 * and the organization stays undefined when the team account carries no account.
 */
function trackerCsvRow(
  { home, visitor, goalsHome, goalsVisitor, date }: AdminGameDto,
  { account, name }: AccountEquipo,
): object {
  return {
    home,
    visitor,
    score: `${goalsHome} : ${goalsVisitor}`,
    date,
    trackers: '',
    organization: account?.name,
    accountEquipo: name,
  };
}
