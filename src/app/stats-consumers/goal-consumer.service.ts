/*
 * Turns goals, saves and post-outs into live counter lists for the screen and into the lists of
 * figures for a game's result. The handlers set up in register put a shot into a GoalConsumerCore
 * at once, pass it on to the team overview and publish the team streams again. The figures about
 * who was on court take a slower path: their records pile up, and the onCourt getter feeds them to
 * CourtCounters when a transform method asks. For a new game init has to run first, because it
 * gives the core the players of both teams.
 */
import { Injectable } from '@angular/core';
import log from 'loglevel';
import type { LineupStatsDto, PlayerStatsDto, TeamStatsDto } from '../api/model/game-statistics.model';
import {
  type CounterMap,
  type CounterModel,
  type EventTime,
  GoalConsumerCore,
  getOpponentTeamMarker,
  goalLocationMap,
  type Phase,
  type PlayByPlayRecord,
  PlayerEventModelOptions,
  type PlayerPosition,
  type PlayerRef,
  type ShotEventType,
  type TeamMarker,
} from '../stats-library';
import { CourtCounters, orderedFieldSetupKey } from './lineup-counters';
import type { PlayerStatsRecord } from './player-stats-record';
import { createLineupStats, createPlayerStats, createTeamStats, identityOf } from './result-lists';
import { minuteOf, snapshotOf, StatsConsumer } from './stats-consumer';
import { once, type StatsStream } from './stats-stream';
import type { TeamStatsRecord } from './team-stats-record';

/** The goals from one shooting position, as the goal graph shows them. */
export interface GoalPositionEntry {
  position: string;
  label: string;
  weight: number;
}

/**
 * A team's or player's counters mix two kinds; those whose type contains CONNECT go to the
 * separate connection streams.
 */
const isConnection = ({ counterType }: CounterModel) => counterType.includes('CONNECT');
const isPlainCounter = (counter: CounterModel) => !isConnection(counter);

/** Whom the team overview hears of when a shot didn't score. */
const missedShots = {
  SAVE: { shooter: 'addSave', sevenMetres: 'add7MetersFailedShot', goalkeeper: 'addSaveGk' },
  POST_OUT: { shooter: 'addPostOut', sevenMetres: 'add7MetersPostOut', goalkeeper: 'addPostOutGk' },
} as const;

/** Shots of teams and players, and the lists of figures that a game's result carries. */
@Injectable({ providedIn: 'root' })
export class GoalConsumerService extends StatsConsumer {
  readonly homeTeamCounters$ = this.stream<CounterModel[]>([]);
  readonly visitorTeamCounters$ = this.stream<CounterModel[]>([]);
  readonly homeGoalConnectionsCounters$ = this.stream<CounterModel[]>([]);
  readonly visitorGoalConnectionsCounters$ = this.stream<CounterModel[]>([]);
  readonly homeGoalPositionList$ = this.stream<GoalPositionEntry[]>([]);
  readonly visitorGoalPositionList$ = this.stream<GoalPositionEntry[]>([]);
  readonly selectedPlayerCounters$ = this.stream<CounterModel[]>([]);
  readonly selectedPlayerGoalConnectionCounters$ = this.stream<CounterModel[]>([]);

  /**
   * Knows no players until init replaces it with a core built from the game.
   */
  private shots = new GoalConsumerCore([], []);
  private courtCounters = new CourtCounters();
  /** Only a result tells who was on court: until one is asked for, these records wait. */
  private uncounted: PlayByPlayRecord[] = [];

  /**
   * Replaces the shot counters too. resetTeamSubjects on its own leaves them as they are, so the
   * next shot would publish the old counts again.
   */
  init(): void {
    this.shots = new GoalConsumerCore(this.game.home.players, this.game.visitor.players);
    this.resetTeamSubjects();
  }

  /**
   * Publishes the player's counters as they stand at this call. The shot handlers below don't feed
   * the two selected-player streams, so a player has to be selected again to show newer shots.
   */
  selectPlayer(playerId: number): void {
    const counters = snapshotOf(this.shots.playerCounterMap.get(playerId));
    this.selectedPlayerCounters$.next(counters.filter(isPlainCounter));
    this.selectedPlayerGoalConnectionCounters$.next(counters.filter(isConnection));
  }

  deSelectPlayer(): void {
    this.selectedPlayerCounters$.next([]);
    this.selectedPlayerGoalConnectionCounters$.next([]);
  }

  /**
   * Runs after a goal, save or post-out is counted. A save gets here twice, from countGoalOrSave
   * and from countGoalkeeperSave.
   */
  updateTeamObserver(): void {
    this.publishTeam('HOME', this.homeTeamCounters$, this.homeGoalPositionList$, this.homeGoalConnectionsCounters$);
    this.publishTeam(
      'VISITOR',
      this.visitorTeamCounters$,
      this.visitorGoalPositionList$,
      this.visitorGoalConnectionsCounters$,
    );
  }

  /** Forgets who was on court and what the team streams showed. */
  resetTeamSubjects(): void {
    this.courtCounters = new CourtCounters();
    // These records belong to the counters just dropped. If they stayed, the next result would add
    // them to the new ones.
    this.uncounted = [];
    this.homeTeamCounters$.next([]);
    this.visitorTeamCounters$.next([]);
    this.homeGoalPositionList$.next([]);
    this.visitorGoalPositionList$.next([]);
    this.homeGoalConnectionsCounters$.next([]);
    this.visitorGoalConnectionsCounters$.next([]);
  }

  calcGoalsPositions(counters: CounterMap): GoalPositionEntry[] {
    // Walks through the known locations and not through the counters, so a position without goals
    // still gets an entry. A counter of 3 gives label "3" and weight 3, a missing one gives "0"
    // and 0.
    return Array.from(goalLocationMap, ([key, { goalGraphPosition }]) => {
      const goals = counters.get(key)?.counter ?? 0;
      return { position: goalGraphPosition, label: String(goals), weight: goals };
    });
  }

  /** A goalkeeper's own shot is told apart from the shots that he faced. */
  performEasyPlayerEvents(
    event: ShotEventType,
    eventTime: EventTime,
    shooterId: number | undefined,
    shooterRole: PlayerPosition | undefined,
    phase: Phase,
    assistantId?: number,
  ): void {
    // A GOAL thrown by a goalkeeper is listed as GOAL_SHOT, because a plain GOAL under his id
    // means one that he let in. Other shooters keep the plain name.
    this.listEvent({ eventTime, phase }, shooterRole === 'gk' ? `${event}_SHOT` : event, shooterId);
    this.listEvent({ eventTime, phase }, 'GOAL_ASSIST', assistantId);
  }

  orderedFieldSetupKey(court: readonly PlayerRef[]): string {
    return orderedFieldSetupKey(court);
  }

  /** Home players first, whether they played or not. */
  transformToPlayerStatisticsDto(records: ReadonlyMap<number, PlayerStatsRecord>): PlayerStatsDto[] {
    // The shot counters decide who is listed and in which order. A player without a record is
    // filled in from his identity, and one without time on court or a card passes undefined court
    // figures.
    return Array.from(this.shots.playerCounterMap, ([id, shots]) =>
      createPlayerStats(records.get(id) ?? identityOf(id, this.game), shots, this.onCourt.players.get(id)),
    );
  }

  /** Home first. */
  transformToTeamStatisticsDto(records: ReadonlyMap<TeamMarker, TeamStatsRecord>): TeamStatsDto[] {
    log.warn('LINEUP__STATS', this.onCourt.lineups);
    // A team's entry also draws on its opponent's record, so the map must hold both teams; the
    // non-null assertions rely on that.
    return Array.from(this.shots.teamCounterMap, ([team, shots]) =>
      createTeamStats(records.get(team)!, records.get(getOpponentTeamMarker(team))!, shots, this.onCourt.teams[team]),
    );
  }

  /** In the order in which the line-ups were first on court. */
  transformToLineupStatisticsDto(): LineupStatsDto[] {
    return Array.from(this.onCourt.lineups.values(), createLineupStats);
  }

  /**
   * Several handlers may share an event. A SAVE is counted as a shot, forwarded to the team
   * overview and counted for the goalkeeper, under a different label for each handler.
   */
  protected register(): void {
    this.on(
      PlayerEventModelOptions,
      (record) => this.uncounted.push(record),
      'GoalConsumerService.subscribeToAllEvents: ',
    );
    this.on(
      ['GOAL', 'SAVE'],
      (record) => this.countGoalOrSave(record),
      'GoalConsumerService.subscribeToGoalSaveEvent: ',
    );
    this.on(['POST_OUT'], (record) => this.countPostOut(record), 'GoalConsumerService.subscribeToPostOutEvent: ');
    this.on(['GOAL'], (record) => this.forwardGoal(record), 'GoalConsumerService.subscribeToGoalEventForSubConsumer: ');
    this.on(
      ['SAVE'],
      (record) => this.forwardMissedShot(record),
      'GoalConsumerService.subscribeToSaveEventForSubConsumer: ',
    );
    this.on(
      ['POST_OUT'],
      (record) => this.forwardMissedShot(record),
      'GoalConsumerService.subscribeToPostOutEventForSubConsumer: ',
    );
    this.on(['SAVE'], (record) => this.countGoalkeeperSave(record), 'GoalConsumerService.subscribeToSaveEventForGk: ');
  }

  private get onCourt(): CourtCounters {
    // splice(0) empties the waiting list first, so a second read of onCourt adds nothing twice.
    // Records go in by order of arrival, which matters because CourtCounters measures the time
    // from one record to the next.
    for (const record of this.uncounted.splice(0)) {
      // One record's fault must not keep the result from being saved.
      try {
        // The play-time events are read here and not when the record came in, so substitutions
        // reported in the meantime are taken into account.
        this.courtCounters.add(record, this.game, this.core.playTimeService.playtimeEvents);
      } catch (error) {
        log.error('GoalConsumerService.onCourt', record, error);
      }
    }
    return this.courtCounters;
  }

  private publishTeam(
    team: TeamMarker,
    counters$: StatsStream<CounterModel[]>,
    positions$: StatsStream<GoalPositionEntry[]>,
    connections$: StatsStream<CounterModel[]>,
  ): void {
    const counters = this.shots.teamCounterMap.get(team)!;
    // Plain counters and connections are two halves of the same snapshot, so both callbacks share
    // one function for it.
    const snapshot = once(() => snapshotOf(counters));
    counters$.publish(() => snapshot().filter(isPlainCounter));
    positions$.publish(() => this.calcGoalsPositions(counters));
    connections$.publish(() => snapshot().filter(isConnection));
  }

  private countGoalOrSave(record: PlayByPlayRecord): void {
    const { teamMarker, executionPosition, defensePlayer } = record;
    // The cast holds because register hands only GOAL and SAVE to this method.
    const event = record.event as ShotEventType;
    this.countShot(record);
    this.shots.incrementSaveEvent7MetersForGk(teamMarker, event, defensePlayer?.id, executionPosition);
    this.shots.increment7MetersFailedShotsForSave(teamMarker, event, executionPosition);
    this.shots.incrementFailedShots(teamMarker, event);
    this.listShot(record);
    // The defending player gets the shot under its plain name, as one that he faced, besides the
    // shooter's entry from listShot.
    this.listEvent(record, event, defensePlayer?.id);
    this.updateTeamObserver();
  }

  /**
   * Unlike a goal or save, a post-out is not listed for the defending player.
   */
  private countPostOut(record: PlayByPlayRecord): void {
    this.countShot(record);
    this.shots.increment7MetersFailedShots(record.teamMarker, record.executionPosition);
    this.listShot(record);
    this.updateTeamObserver();
  }

  private countGoalkeeperSave({ teamMarker, phase }: PlayByPlayRecord): void {
    this.shots.incrementSaveEventForGk(teamMarker, phase);
    this.updateTeamObserver();
  }

  private countShot(record: PlayByPlayRecord): void {
    const shooter = this.actorOf(record);
    this.shots.performEventReceived(
      record.event as ShotEventType,
      record.teamMarker,
      shooter?.id,
      shooter?.position,
      record.phase,
      record.shotLocation,
      record.executionPosition,
      record.assistantPlayer?.id,
      record.defensePlayer?.id,
    );
  }

  private listShot({ event, eventTime, offensePlayer, phase, assistantPlayer }: PlayByPlayRecord): void {
    this.performEasyPlayerEvents(
      event as ShotEventType,
      eventTime,
      offensePlayer?.id,
      offensePlayer?.position,
      phase,
      assistantPlayer?.id,
    );
  }

  private forwardGoal(record: PlayByPlayRecord): void {
    const { teamMarker, offensePlayer, defensePlayer, defense, executionPosition, phase, offenseSystem } = record;
    const { halftime } = record.eventTime;
    const minute = minuteOf(record);
    const opponent = getOpponentTeamMarker(teamMarker);
    const players = this.core.teamOverviewSubConsumerService;
    // A goal without a known shooter is still forwarded, with an undefined id; forwardMissedShot
    // skips the shooter's part in that case.
    players.addGoal(teamMarker, offensePlayer?.id, executionPosition, phase, offenseSystem, minute, halftime);
    if (defensePlayer) players.addGoalGk(opponent, defensePlayer.id, executionPosition, phase, minute, halftime);
    // The other defenders on court are charged with a received goal. The goalkeeper is left out,
    // as goals against him go through addGoalGk.
    for (const { id, position } of defense) {
      if (position !== 'gk') players.addReceivedGoal(opponent, id, executionPosition, phase, minute);
    }
    this.forwardAssist(record);
  }

  private forwardMissedShot(record: PlayByPlayRecord): void {
    const { teamMarker, offensePlayer, defensePlayer, executionPosition, phase, offenseSystem } = record;
    const { halftime } = record.eventTime;
    const minute = minuteOf(record);
    const players = this.core.teamOverviewSubConsumerService;
    // The event picks the three method names. A SAVE from 7_METERS calls addSave and
    // add7MetersFailedShot for the shooter's team, then addSaveGk for the opponent.
    const add = missedShots[record.event as keyof typeof missedShots];
    if (offensePlayer) {
      players[add.shooter](teamMarker, offensePlayer.id, executionPosition, phase, offenseSystem, minute, halftime);
      if (executionPosition === '7_METERS') players[add.sevenMetres](teamMarker, offensePlayer.id, minute, halftime);
    }
    if (defensePlayer) {
      const opponent = getOpponentTeamMarker(teamMarker);
      players[add.goalkeeper](opponent, defensePlayer.id, executionPosition, phase, minute, halftime);
    }
    this.forwardAssist(record);
  }

  private forwardAssist(record: PlayByPlayRecord): void {
    const { teamMarker, assistantPlayer, executionPosition, phase, eventTime } = record;
    // Assists are forwarded for missed shots as well as for goals.
    if (!assistantPlayer) return;
    this.core.teamOverviewSubConsumerService.addAssist(
      teamMarker,
      assistantPlayer.id,
      executionPosition,
      phase,
      minuteOf(record),
      eventTime.halftime,
    );
  }
}
