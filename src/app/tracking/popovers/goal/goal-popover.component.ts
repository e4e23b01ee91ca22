/*
 * Collects the details of one shot: the cell it went to, the position it came from, who assisted
 * and whether it was important. A second tap on a cell, position or player takes it back, so these
 * may be undefined when the form is saved. Saving sends them in one GOAL_POPUP_SAVED event,
 * together with the text of the tactical actions that the game system service holds. Cancelling
 * clears those actions and sends GOAL_POPUP_CANCELED instead.
 */
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import type { GoalActionType } from '../../../game-engine/ui-event.model';
import type { GamePlayerModel, GameTeamModel, GoalCell, ShootingPosition, TeamMarker } from '../../../stats-library';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import { GoalCellsComponent } from '../../shared/goal-cells.component';
import { PositionGridComponent } from '../../shared/position-grid.component';
import { colorOf } from '../../shared/team-colors';
import type { GoalPopoverInputs } from '../popover-inputs.model';
import { EventGameSystemComponent } from '../shared/event-game-system.component';
import { PlayerChoiceComponent } from '../shared/player-choice.component';
import { toggled } from '../shared/toggled';
import { assistCandidates } from './assist-candidates';

/** As on the buttons that open the form. */
const RESULTS: Readonly<Record<GoalActionType, string>> = { GOAL: 'Goal', SAVE: 'SAVE', POST_OUT: 'Post Out' };

/** Where a shot came from and where it went. Nothing has to be chosen. */
@Component({
  selector: 'app-goal-popover',
  imports: [
    EventGameSystemComponent,
    EventPopoverFrameComponent,
    GoalCellsComponent,
    PlayerChoiceComponent,
    PositionGridComponent,
    TranslatePipe,
  ],
  templateUrl: './goal-popover.component.html',
  styleUrl: './goal-popover.component.scss',
  providers: [EventPopover],
})
export class GoalPopoverComponent implements GoalPopoverInputs {
  private readonly core = inject(CoreService);
  private readonly eventPopover = inject(EventPopover);
  private readonly logger = inject(Logger);

  @Input({ required: true }) player!: GamePlayerModel;
  @Input({ required: true }) team!: GameTeamModel;
  @Input({ required: true }) teamMarker!: TeamMarker;
  @Input({ required: true }) goalActionType!: GoalActionType;
  @Input() homeTeamColor?: string;
  @Input() visitorTeamColor?: string;
  @Input() videoSrc?: string | null;
  @Input() videoCurrentTime?: number | null;

  /**
   * Runs on assignment only: the candidates are a new array, so players added later to the same
   * `fieldTeam` don't reach them.
   */
  @Input({ required: true }) set fieldTeam(fieldTeam: GamePlayerModel[]) {
    this.calculateFieldTeam(fieldTeam);
  }

  protected readonly results = RESULTS;

  /** In the goal, or beside it when the shot missed. */
  protected cell?: GoalCell;
  protected executionPosition?: ShootingPosition;
  protected playerAssist?: GamePlayerModel;
  protected isImportant = false;
  protected assistCandidates: GamePlayerModel[] = [];

  protected get isMissed(): boolean {
    return this.goalActionType === 'POST_OUT';
  }

  protected get color(): string {
    return colorOf(this.teamMarker, this.homeTeamColor, this.visitorTeamColor);
  }

  /**
   * Tapping another cell replaces the choice, tapping the same one again leaves undefined.
   */
  protected onGoalZoneSelected(cell: GoalCell): void {
    this.logger.debug('GoalPopoverComponent.onGoalZoneSelected', cell);
    this.cell = toggled(this.cell, cell);
  }

  /**
   * Shares `cell` with the zones in the goal. Which of the two is meant is settled in save(), by
   * the result of the shot.
   */
  protected onPostOutZoneSelected(cell: GoalCell): void {
    this.logger.debug('GoalPopoverComponent.onPostOutZoneSelected', cell);
    this.cell = toggled(this.cell, cell);
  }

  protected onExecutionPositionSelected(position: ShootingPosition): void {
    this.logger.debug('GoalPopoverComponent.onExecutionPositionSelected', position);
    this.executionPosition = toggled(this.executionPosition, position);
  }

  /**
   * `toggled` compares by reference, so a choice is taken back only with the very same player
   * object.
   */
  protected onAssistPlayerSelect(player: GamePlayerModel): void {
    this.logger.debug('GoalPopoverComponent.onAssistPlayerSelect', player);
    this.playerAssist = toggled(this.playerAssist, player);
  }

  protected save(): void {
    // The form's values are read here, before the callback is handed over, so the event carries
    // them as they were at the tap. The text of the tactical actions is read only when the
    // callback runs.
    const { goalActionType, cell, isMissed, playerAssist, executionPosition, player, isImportant, core } = this;
    // The cell goes under `postOutZone` for POST_OUT and under `goalZone` for GOAL and SAVE. The
    // other key is left out of the payload altogether.
    void this.eventPopover.pushThenClose(() =>
      core.uiEventDispatcherService.pushEventSlot({
        eventType: 'GOAL_POPUP_SAVED',
        payload: {
          goalActionType,
          [isMissed ? 'postOutZone' : 'goalZone']: cell,
          playerAssist,
          executionPosition,
          playerScored: player,
          important: isImportant,
          gameSystem: core.gameSystemService.gameSystemText,
        },
      }),
    );
  }

  protected cancel(): void {
    void this.eventPopover.pushThenClose(() => {
      // Comes before the push, so whatever handles the event meets selections that have been
      // cleared already.
      this.core.gameSystemService.clearSelections();
      this.core.uiEventDispatcherService.pushEventSlot({ eventType: 'GOAL_POPUP_CANCELED' });
    });
  }

  private calculateFieldTeam(fieldTeam: GamePlayerModel[]): void {
    // Read once for each assignment: a later change of mode leaves the candidates as they are
    // until `fieldTeam` is set again.
    const gameType = this.core.gameService.gameMode$.value;
    this.assistCandidates = assistCandidates(fieldTeam, gameType);
    // This is logged but doesn't stop the form. With nobody in slot 1 `assistCandidates` doesn't
    // take the goal for empty, so it leaves out slot 2 and keeps the other goalkeepers.
    if (gameType === 'LITE_MODE' && !fieldTeam.some(({ slotId }) => slotId === 1)) {
      this.logger.error('GoalPopoverComponent.calculateFieldTeam() no slot player 1');
    }
  }
}
