import { DatePipe, DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonItem, IonLabel, IonList, IonPopover } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { NgxDatatableModule } from '@swimlane/ngx-datatable';
import { addIcons } from 'ionicons';
import { addOutline, ellipsisVertical, lockClosedOutline, pencilOutline, trashOutline } from 'ionicons/icons';
import type { MyTeamPlayerDto } from '../../api/model/my-team.model';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { injectTableMessages } from '../../core/widgets/data-table-messages';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { PictureDirective } from '../../core/widgets/picture/picture.directive';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { askForPlayer } from '../my-team-dialogs';
import { PlayersService } from '../players.service';

addIcons({ addOutline, ellipsisVertical, lockClosedOutline, pencilOutline, trashOutline });

const PAGE_SIZE = 5;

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
    NgxDatatableModule,
    PictureDirective,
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
  protected readonly textColumns = [
    { prop: 'firstName', name: 'First Name' },
    { prop: 'lastName', name: 'Last Name' },
    { prop: 'email', name: 'Email' },
    { prop: 'position', name: 'Position' },
  ];
  protected readonly messages = injectTableMessages();
  protected players: MyTeamPlayerDto[] = [];
  protected readonly page = { pageNumber: 0, size: PAGE_SIZE };
  protected playersPage: MyTeamPlayerDto[] = [];

  constructor() {
    this.playersService.myTeamPlayers$.pipe(takeUntilDestroyed()).subscribe((players) => {
      this.players = players;
      this.setPage(this.page.pageNumber);
    });
  }

  /** A page past the end shows the last one. */
  protected setPage(pageNumber: number): void {
    const lastPage = Math.max(0, Math.ceil(this.players.length / PAGE_SIZE) - 1);
    this.page.pageNumber = Math.min(pageNumber, lastPage);
    const start = this.page.pageNumber * PAGE_SIZE;
    this.playersPage = this.players.slice(start, start + PAGE_SIZE);
  }

  protected async addPlayerClick(): Promise<void> {
    const player = await askForPlayer(this.core);
    if (player) await this.playersService.addNewPlayer(player);
  }

  protected async onEditPlayerClick(player: MyTeamPlayerDto): Promise<void> {
    const edited = await askForPlayer(this.core, player);
    if (edited) await this.playersService.updatePlayer(player.id, edited);
  }

  protected onRemovePlayerClick({ id, firstName }: MyTeamPlayerDto): void {
    this.confirm(`Are you sure you want to delete player ${firstName}?`, () => {
      const { pageNumber, size } = this.page;
      if (pageNumber > 0 && size * pageNumber >= this.players.length - 1) this.setPage(pageNumber - 1);
      void this.playersService.deletePlayer(id);
    });
  }

  protected onResendPasswordLinkClick({ id, firstName }: MyTeamPlayerDto): void {
    this.confirm(
      `Confirm resending password link for the player ${firstName}?`,
      () => void this.playersService.resendInvitationLinkToThePlayer(id),
    );
  }

  protected onDeleteAllPlayersClick(): void {
    this.confirm('Are you sure you want to delete all players?', () => {
      this.setPage(0);
      void this.playersService.deleteAllPlayers();
    });
  }

  private confirm(title: string, action: () => void): void {
    void ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) action();
    });
  }
}
