/*
 * Gives the court components their common behaviour: it keeps the slot map up to date, writes shot
 * figures into the player objects and keeps the marks on the buttons in step with the dispatcher's
 * selection. Input changes arrive in ngOnChanges, which fills the map first, then handles the
 * marks and the statistics, and writes the figures last. A subclass supplies the slot layout and
 * the list of players.
 */
import {
  Directive,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
  viewChildren,
} from '@angular/core';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { UiEventState } from '../../game-engine/ui-event.model';
import type { GamePlayerModel, TeamMarker } from '../../stats-library';
import type { CourtPlayerEvent, CourtSlot } from '../shared/court-slots';
import type { MinimalOverviewStatsModel } from '../shared/overview-stats-transformer.pipe';
import { ButtonSelectorDirective } from '../shared/selector.directives';
import { colorOf } from '../shared/team-colors';

/**
 * For a player without an entry in shots, so that both figures become 0 instead of keeping an
 * older value.
 */
const NO_SHOTS = { goals: 0, failedShots: 0, postOuts: 0, saves: 0, goalsReceived: 0 };

export const isGoalkeeper = (player?: GamePlayerModel): boolean => player?.position === 'gk';

/** What the courts of both game types share: the team and its colour, the marks of a selection, the players' shots. */
@Directive()
export abstract class CourtDirective implements OnChanges {
  protected readonly logger = inject(Logger);
  private readonly dispatcher = inject(CoreService).uiEventDispatcherService;
  /**
   * Holds the buttons of the last drawn view. ngOnChanges runs before the view is drawn again, so
   * buttons that the current change will add aren't in it yet.
   */
  private readonly playerButtons = viewChildren(ButtonSelectorDirective);
  private shots = new Map<number, MinimalOverviewStatsModel>();

  @Input() teamMarker: TeamMarker = 'HOME';
  @Input() homeTeamColor = '';
  @Input() visitorTeamColor = '';
  @Input() field: GamePlayerModel[] | null = null;
  @Input() uiEventState: UiEventState | null = null;
  @Input() teamOverStats: MinimalOverviewStatsModel[] | null = null;

  @Output() readonly fieldPlayerSelected$ = new EventEmitter<CourtPlayerEvent>();
  @Output() readonly fieldPlayerDeSelected$ = new EventEmitter<CourtPlayerEvent>();

  fieldPlayerMap = new Map<number, CourtSlot>();

  protected abstract readonly players: GamePlayerModel[];
  protected readonly isGoalkeeper = isGoalkeeper;

  ngOnChanges({ field, uiEventState, teamOverStats }: SimpleChanges): void {
    // Has to come before the loop at the end, because a subclass may set its players in here.
    if (field && this.field) this.populateFieldPlayerMap(this.field);
    if (uiEventState && this.uiEventState === 'EVENT_RESET') this.resetMarks();
    if (uiEventState && this.uiEventState === 'EVENT_OPEN') this.markSelected();
    // An empty or missing list keeps the figures read before: a player at 2/4 still shows 2/4
    // after [].
    if (teamOverStats && this.teamOverStats?.length) {
      this.shots = new Map(this.teamOverStats.map((shots) => [shots.playerId, shots]));
    }
    // Always: an undone event brings back older records of the players.
    this.players.forEach((player) => this.writeShots(player));
  }

  abstract populateFieldPlayerMap(field: GamePlayerModel[]): void;

  getTeamClass(): string {
    return colorOf(this.teamMarker, this.homeTeamColor, this.visitorTeamColor);
  }

  /** The next player may have been tapped before the last event was through. */
  protected resetMarks(): void {
    // Undefined when no selection is open. Then no id equals it, and each button loses its mark.
    const selected = this.dispatcher.playerSelectEvent?.payload.playerModel.id;
    for (const button of this.playerButtons()) if (button.player.id !== selected) button.resetState();
  }

  protected eventOf(player: GamePlayerModel): CourtPlayerEvent {
    return { player, teamMarker: this.teamMarker };
  }

  /** While a selection waits for a question, the end of the event before may take its mark. */
  private markSelected(): void {
    const selected = this.dispatcher.playerSelectEvent?.payload.playerModel.id;
    for (const button of this.playerButtons()) if (button.player.id === selected) button.showSelected();
  }

  /**
   * Writes into the very objects that came in as inputs. With 2 goals, 1 failed shot and 1
   * post-out a court player gets 2/4; a goalkeeper with 5 saves and 3 goals received gets 5/3.
   */
  private writeShots(player: GamePlayerModel): void {
    const { goals, failedShots, postOuts, saves, goalsReceived } = this.shots.get(player.id) ?? NO_SHOTS;
    player.goalsSaves = isGoalkeeper(player) ? saves : goals;
    player.totalShots = isGoalkeeper(player) ? goalsReceived : failedShots + goals + postOuts;
  }
}
