/*
 * Keeps the table's rows equal to the latest list from PlayersService and turns clicks into calls
 * on that service. Adding and editing first go through the askForPlayer dialog; deleting and
 * resending a link go through a confirmation popover. The methods never change the rows
 * themselves, so a change shows only when myTeamPlayers$ emits again.
 */
import { DatePipe, DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonItem, IonLabel, IonList, IonPopover } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, ellipsisVertical, lockClosedOutline, pencilOutline, trashOutline } from 'ionicons/icons';
import type { MyTeamPlayerDto } from '../../api/model/my-team.model';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { PictureDirective } from '../../core/widgets/picture/picture.directive';
import { StatsCellDirective, StatsHeadDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { askForPlayer } from '../my-team-dialogs';
import { PlayersService } from '../players.service';

// Registers the icons when the module loads, so that templates can refer to them by name.
addIcons({ addOutline, ellipsisVertical, lockClosedOutline, pencilOutline, trashOutline });

/**
 * Spread into the columns that hold text; the picture, the number and the actions go without it.
 */
const words = { isText: true };
const COLUMNS: readonly StatsColumn<MyTeamPlayerDto>[] = [
  { prop: 'imageUrl', frozenLeft: false },
  { prop: 'id', code: 'N°' },
  { prop: 'firstName', name: 'First Name', ...words },
  { prop: 'lastName', name: 'Last Name', ...words },
  { prop: 'email', name: 'Email', ...words },
  { prop: 'position', name: 'Position', ...words },
  { prop: 'dateOfBirth', name: 'Date of Birth', ...words },
  { prop: 'actions', frozenRight: true },
];

/** The players who may be let into the folders, five at a time. */
@Component({
  selector: 'app-players-table',
  imports: [
    DatePipe,
    DecimalPipe,
    IconButtonComponent,
    IonItem,
    IonLabel,
    IonList,
    IonPopover,
    PictureDirective,
    StatsCellDirective,
    StatsHeadDirective,
    StatsTableComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './players-table.component.html',
  styleUrl: './players-table.component.scss',
})
export class PlayersTableComponent {
  private readonly core = inject(CoreService);
  private readonly playersService = inject(PlayersService);

  protected readonly maxPlayers = 18;
  protected readonly columns = COLUMNS;
  protected players: MyTeamPlayerDto[] = [];

  constructor() {
    // Without an argument takeUntilDestroyed needs an injection context, so the subscription has
    // to be made in the constructor.
    this.playersService.myTeamPlayers$.pipe(takeUntilDestroyed()).subscribe((players) => (this.players = players));
  }

  protected async addPlayerClick(): Promise<void> {
    // A dialog that is closed without a player gives a falsy result, and then nothing is sent.
    const player = await askForPlayer(this.core);
    if (player) await this.playersService.addNewPlayer(player);
  }

  protected async onEditPlayerClick(player: MyTeamPlayerDto): Promise<void> {
    const edited = await askForPlayer(this.core, player);
    // The id comes from the row that was clicked, not from what the dialog returns.
    if (edited) await this.playersService.updatePlayer(player.id, edited);
  }

  /**
   * Id and name are taken from the row at the click, so a list that arrives while the popover is
   * open can't change who is deleted.
   */
  protected onRemovePlayerClick({ id, firstName }: MyTeamPlayerDto): void {
    this.confirm(
      `Are you sure you want to delete player ${firstName}?`,
      () => void this.playersService.deletePlayer(id),
    );
  }

  protected onResendPasswordLinkClick({ id, firstName }: MyTeamPlayerDto): void {
    this.confirm(
      `Confirm resending password link for the player ${firstName}?`,
      () => void this.playersService.resendInvitationLinkToThePlayer(id),
    );
  }

  protected onDeleteAllPlayersClick(): void {
    this.confirm('Are you sure you want to delete all players?', () => void this.playersService.deleteAllPlayers());
  }

  /**
   * Runs the action only if the popover closes with truthy data; dismissing it in another way does
   * nothing. The callers don't wait for the answer.
   */
  private confirm(title: string, action: () => void): void {
    void ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) action();
    });
  }
}
