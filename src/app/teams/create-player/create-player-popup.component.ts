/*
 * Collects the data of a team member, player or staff, and hands them to the caller, who stores
 * them. A given row fills the form and skips the first step. The other ways out act by themselves
 * and close the popup without data: transferring a player from another team, and deleting the
 * member. Whether a member is staff is carried by the back number 0 alone, so loading, switching
 * and saving all have to respect it.
 */
import { Component, DestroyRef, inject, Input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, FormsModule, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton, IonInput } from '@ionic/angular';
import { NgLabelTemplateDirective, NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import type { Player, Team, TeamSearchEntry } from '../../accounts/team.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { askForPicture, ownDialog, showDialog } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { PictureDirective } from '../../core/widgets/picture/picture.directive';
import { PlayerDetailFormComponent } from '../roster/player-detail-form.component';
import { transferPlayer } from '../transfer/transfer-player';
import { coachingStaffStatuses, coachingStaffTypes, startingPositions, startingStatus } from './member-options';

addIcons({ closeOutline });

type FormType = 'player' | 'staff';

/** What the popup asks for. */
export type MemberEntry = Pick<Player, 'backNumber' | 'name' | 'position' | 'status' | 'imageUrl'>;

/** A player of another team, with that team's key and shield. */
interface Candidate extends Player {
  internalTeamId: number;
}

/** Asks for a new member of the open team, or for changes of one. It may also fetch a player of another team. */
@Component({
  selector: 'app-create-player-popup',
  imports: [
    FormsModule,
    IconButtonComponent,
    IonButton,
    IonInput,
    NgLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    PictureDirective,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './create-player-popup.component.html',
  styleUrl: './create-player-popup.component.scss',
})
export class CreatePlayerPopupComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly dialog = ownDialog();
  private readonly logger = inject(Logger);
  private readonly destroyRef = inject(DestroyRef);

  /** The member to edit. */
  @Input() row?: Player;
  /**
   * Used for deleting. Without it the open team is taken.
   */
  @Input() team?: Team;

  protected formType: FormType = 'player';
  protected step: 1 | 2 = 1;
  protected playerTeamMap: Candidate[] = [];
  protected selectedPlayerId: number | null = null;
  /**
   * Holds a new picture until the member is saved. Cancelling drops it.
   */
  protected newAvatarUrl?: string;
  protected isTransferring = false;

  /**
   * Both are keyed by the form type, so that one lookup gives the options fitting the current
   * type.
   */
  protected readonly positions = { player: startingPositions, staff: coachingStaffTypes };
  protected readonly statuses = { player: startingStatus, staff: coachingStaffStatuses };
  /**
   * The back number has no validator, because a player may be without one.
   */
  protected readonly createForm = new FormGroup({
    backNumber: new FormControl<number | null>(null),
    name: new FormControl('', { nonNullable: true, validators: Validators.required }),
    position: new FormControl<Player['position'] | null>(null, Validators.required),
    status: new FormControl<Player['status'] | null>(null, Validators.required),
  });

  /**
   * The candidates are worked out again whenever the list of teams changes.
   */
  constructor() {
    this.core.teamService.teamSearchModel$
      .pipe(takeUntilDestroyed())
      .subscribe((teams) => (this.playerTeamMap = this.findCandidates(teams)));
  }

  /** Calls back once it is closed: with the role "open" when the user wants to create another member. */
  static Open(
    core: CoreService,
    row: Player | undefined,
    callback: (member?: MemberEntry, role?: string) => void,
  ): Promise<void> {
    const options = { component: CreatePlayerPopupComponent, componentProps: { row }, cssClass: 'confirm-popover' };
    return showDialog<MemberEntry>(core.modalCtrl, options, ({ data, role }) => callback(data, role));
  }

  /**
   * The row is an input and not yet set in the constructor, so the form is filled here.
   */
  ngOnInit(): void {
    if (!this.row) return;
    const { backNumber, name, position, status } = this.row;
    this.step = 2;
    // Only an exact 0 means staff. A missing number leaves the type at player.
    if (backNumber === 0) this.formType = 'staff';
    // setValue insists on a value for every control and is given null where the number is
    // undefined.
    this.createForm.setValue({ backNumber: backNumber ?? null, name, position, status });
  }

  /**
   * Choosing the current type again keeps what was entered. After a real switch position and
   * status are emptied, because players and staff share none of their codes. Switching back to
   * player leaves the 0 in the form, and onSelected turns it into null.
   */
  protected changeFormType(type: FormType): void {
    if (type === this.formType) return;
    if (type === 'staff') this.createForm.patchValue({ backNumber: 0 });
    this.createForm.patchValue({ position: null, status: null });
    this.formType = type;
  }

  protected onCancel(): void {
    void this.dialog.dismiss();
  }

  /**
   * The role tells the caller whether to open the popup for another member.
   */
  protected onSelected(createAnother = false): void {
    const { backNumber, name, position, status } = this.createForm.getRawValue();
    // A player with 7 keeps 7, while a player with 0 or no number gets null, so that he isn't
    // taken for staff. Staff get 0 whatever the form holds. Without a new picture the member keeps
    // his old one.
    const member: MemberEntry = {
      backNumber: this.formType === 'player' ? backNumber || null : 0, // 0 is the mark of the staff
      name,
      position: position!,
      status: status!,
      imageUrl: this.newAvatarUrl ?? this.row?.imageUrl,
    };
    void this.dialog.dismiss(member, createAnother ? 'open' : 'close');
  }

  protected async selectPlayer(): Promise<void> {
    if (this.isTransferring) return; // the second tap of a double tap comes before the button is disabled
    // Stays set, as the popup closes once the transfer is done.
    this.isTransferring = true;
    const player = this.playerTeamMap.find(({ id }) => id === this.selectedPlayerId)!;
    await transferPlayer(this.core, player, this.core.teamService.team$.value as Team);
    // The popup may already have been closed during the transfer.
    if (!this.destroyRef.destroyed) this.onCancel();
  }

  protected async openImageDialog(): Promise<void> {
    const url = await askForPicture(this.core.modalCtrl);
    if (!url) return;
    this.logger.debug('Uploaded image', url);
    this.newAvatarUrl = url;
  }

  protected async onDeletePlayer(): Promise<void> {
    const team = this.team ?? (this.core.teamService.team$.value as Team);
    // The popup stays open when the deletion isn't confirmed.
    if (await PlayerDetailFormComponent.OpenConfirmationDeleteModal(this.core, team, this.row!)) this.onCancel();
  }

  /**
   * Collects the players who can be fetched from the other teams. With teams 5 and 6 listed and 5
   * open, only those of team 6 remain, without the deleted ones. The copies leave the players in
   * teamsMap unchanged while the picture is replaced by the team's.
   */
  private findCandidates(teams: TeamSearchEntry[]): Candidate[] {
    const { team$, teamsMap } = this.core.teamService;
    return teams
      .filter(({ internalTeamId }) => internalTeamId !== team$.value?.internalTeamId)
      .flatMap(({ internalTeamId, imageUrl }) =>
        // While all teams are read anew, the list may still name one that is gone.
        (teamsMap.get(internalTeamId!)?.players ?? [])
          .filter(({ deleted }) => !deleted)
          .map((player) => ({ ...player, internalTeamId: internalTeamId!, imageUrl })),
      );
  }
}
