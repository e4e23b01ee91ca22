/*
 * Lists the members of a team who are not deleted, with counters and a choice of order, and offers
 * static functions to create, change, delete and transfer them, which other pages call without an
 * instance. Creating, changing and deleting all end in OnPlayerCreateOrUpdate, which builds the
 * new list from the team that changeTeam hands it, not from the copy on the screen. Setting the
 * team input refills counters and rows.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pencil, swapHorizontalOutline, trashOutline } from 'ionicons/icons';
import { type Player, type PlayerStatus, type Team, withEdits } from '../../accounts/team.model';
import { GoneError } from '../../accounts/team.service';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { PictureDirective } from '../../core/widgets/picture/picture.directive';
import { transferPlayer } from '../transfer/transfer-player';
import { generateTeamCounters } from './team-counters';
import { TeamCountersComponent } from './team-counters.component';

addIcons({ pencil, swapHorizontalOutline, trashOutline });

/**
 * Each of these has to be a key of Player with a value that compare can take: text, number or
 * null.
 */
type SortField = 'name' | 'backNumber' | 'position' | 'status';

interface SortOption {
  label: string;
  value: SortField;
}

/**
 * Applied after sorting, so the order decides who is cut off. The counters still include
 * everybody.
 */
const MAX_ROWS = 50;

/** The players and staff of a team. Whatever changes there is saved at once, with the whole team. */
@Component({
  selector: 'app-player-detail-form',
  imports: [IconButtonComponent, IonButton, NgSelectComponent, PictureDirective, TeamCountersComponent, TranslatePipe],
  templateUrl: './player-detail-form.component.html',
  styleUrl: './player-detail-form.component.scss',
})
export class PlayerDetailFormComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  protected readonly sortOptions: SortOption[] = [
    { label: 'Name', value: 'name' },
    { label: 'Number', value: 'backNumber' },
    { label: 'Position', value: 'position' },
    { label: 'Status', value: 'status' },
  ];
  /**
   * Partial, because a status such as active has no badge here.
   */
  protected readonly badges: Partial<Record<PlayerStatus, string>> = {
    playing: 'success',
    bench: 'warning',
    out: 'danger',
  };
  protected counters = generateTeamCounters([]);
  protected rows: Player[] = [];
  protected currentTeam: Team | null = null;

  private players: Player[] = [];
  /**
   * Downwards only until the first choice: onSortChange sorts upwards whatever is chosen.
   */
  private sort: { field: SortField; isDescending: boolean } = { field: 'backNumber', isDescending: true };

  /**
   * Runs whenever another team object is bound. Null empties the list and sets the counters to
   * zero; the chosen order stays.
   */
  @Input() set team(team: Team | null) {
    this.logger.debug('PlayerDetailFormComponent.team: ', team);
    this.currentTeam = team;
    this.loadPlayersFromTeam();
  }

  /** Asks for a new member, or for changes of one, and saves them. */
  static async OpenCreatePlayerPopup(core: CoreService, team: Team, record?: Player): Promise<void> {
    const { CreatePlayerPopupComponent } = await import('../create-player/create-player-popup.component');
    await CreatePlayerPopupComponent.Open(core, record, async (member, role) => {
      if (!member) return;
      if (record) {
        // The popup's fields are laid over the record, which keeps its id. Passing the record as
        // opened as well lets the save tell edits from values that were merely on display.
        void this.OnPlayerCreateOrUpdate(core, team, { ...record, ...member }, false, record);
        return;
      }
      const { pathname } = location; // the user may leave the page while the member is saved
      const savedTeam = await this.AddNewPlayer(core, team, { ...member, deleted: false });
      // The role open asks for the next new member straight away, starting from the team as it is
      // after the save.
      if (role === 'open' && location.pathname === pathname) await this.OpenCreatePlayerPopup(core, savedTeam);
    });
  }

  /** Resolves with the team as it is after the save, which may have failed. */
  static async AddNewPlayer(core: CoreService, team: Team, record = newPlayer()): Promise<Team> {
    await this.OnPlayerCreateOrUpdate(core, team, record);
    // Falls back to the team that was passed in if the service has none with this id.
    return core.teamService.getTeamByTeamId(team.internalTeamId!) ?? team;
  }

  /** What differs from the record as it was `opened` is changed; the rest may have been saved elsewhere meanwhile. */
  static async OnPlayerCreateOrUpdate(
    core: CoreService,
    team: Team,
    record: Player,
    shouldDelete = false,
    opened: Partial<Player> = {},
  ): Promise<void> {
    // Deleting only sets a mark; the entry stays in the list.
    const edited = { ...record, deleted: shouldDelete || record.deleted };
    await core.teamService.changeTeam(team.internalTeamId!, (stored) => {
      const others = stored.players.filter(({ id }) => id !== record.id);
      const player = stored.players.find(({ id }) => id === record.id);
      // A stored player is gone if marked as deleted, unless this save deletes too. Without a
      // stored player the id decides: 99 means that somebody was there before, undefined means a
      // new member, who may be added.
      const isGone = player ? player.deleted && !edited.deleted : record.id;
      // Thrown before a new list is returned, so that an old copy on the screen cannot bring
      // somebody back.
      if (isGone) throw new GoneError('This person is no longer in the team!');
      // The changed player moves to the end: after a change of 1, the list 1, 2, 3 becomes 2, 3,
      // 1. For a new member player is undefined.
      return { ...stored, players: [...others, withEdits(player, opened, edited)] };
    });
  }

  /** Resolves with whether the user wants it, before the record is deleted. */
  static OpenConfirmationDeleteModal(core: CoreService, team: Team, record: Player): Promise<boolean> {
    const title = `Are you sure you want to delete ${record.name}?`;
    return new Promise((resolve) => {
      // Closing the popover without an answer leaves data undefined, which counts as a no.
      void ConfirmPopoverComponent.Open(core.popoverCtrl, { title }, ({ data: isConfirmed = false }) => {
        if (isConfirmed) void this.OnPlayerCreateOrUpdate(core, team, record, true);
        resolve(isConfirmed);
      });
    });
  }

  static async OnPlayerTransfer(core: CoreService, record: Player): Promise<void> {
    const { TransferTeamSelectPopupComponent } = await import('../transfer/transfer-team-select-popup.component');
    await TransferTeamSelectPopupComponent.Open(core, ({ data }) => {
      // Without a choice the lookup uses 0, and a transfer starts only if a team is found.
      const target = core.teamService.getTeamByTeamId(data?.internalTeamId ?? 0);
      if (target) void transferPlayer(core, record, target);
    });
  }

  /**
   * Needs an open team: currentTeam is asserted here, not checked. The same holds for deleting.
   */
  protected openCreatePlayerPopup(record?: Player): void {
    void PlayerDetailFormComponent.OpenCreatePlayerPopup(this.core, this.currentTeam!, record);
  }

  protected openConfirmationDeleteModal(record: Player): void {
    void PlayerDetailFormComponent.OpenConfirmationDeleteModal(this.core, this.currentTeam!, record);
  }

  protected onPlayerTransfer(record: Player): void {
    void PlayerDetailFormComponent.OnPlayerTransfer(this.core, record);
  }

  protected onSortChange(option?: SortOption): void {
    this.sort = { field: option?.value ?? 'backNumber', isDescending: false };
    this.listPlayers();
  }

  private loadPlayersFromTeam(): void {
    const players = this.currentTeam?.players.filter(({ deleted }) => !deleted) ?? [];
    // A deep copy, so that nothing done to the rows reaches the objects of the team that was
    // handed in.
    this.players = structuredClone(players);
    this.counters = generateTeamCounters(players);
    this.logger.debug('Players', this.players);
    this.listPlayers();
  }

  private listPlayers(): void {
    const { field, isDescending } = this.sort;
    const direction = isDescending ? -1 : 1;
    // sort works in place, hence the copy. For the numbers 12 and 9 compare gives 1; downwards
    // this becomes -1 and puts 12 first.
    this.rows = [...this.players].sort((a, b) => direction * compare(a[field], b[field])).slice(0, MAX_ROWS);
  }
}

/**
 * Has no id, so OnPlayerCreateOrUpdate adds it instead of looking for a stored player.
 */
function newPlayer(): Player {
  return { backNumber: 23, name: 'New player', position: 'lw', status: 'out', deleted: false };
}

/**
 * Ignores case, so "bea" comes after "Ana" and before "Carla". A missing value counts as 0, which
 * puts a player without a number level with number 0. Equal values give 0 and keep their order.
 */
function compare(...values: [string | number | null, string | number | null]): number {
  const [a, b] = values.map((value) => (typeof value === 'string' ? value.toLowerCase() : (value ?? 0)));
  return a === b ? 0 : a > b ? 1 : -1;
}
