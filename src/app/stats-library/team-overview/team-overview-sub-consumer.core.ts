/*
 * Spreads the events of a game over the players who took part in them. An event names a team and
 * player ids; the player's counters are looked up by both and receive the event along with the
 * current goal difference. The running goals are shared state: addGoal alone raises them, and the
 * rated events read them, so the order of calls affects what is recorded. Events between two
 * players go through one common routine that gives each his share. An id not found in its team's
 * map has no effect on any counter of that player.
 */
import { CounterModel } from '../counter.model';
import { incrementCounter } from '../increment-counter';
import type { PlayerRef } from '../play-by-play.model';
import { getOpponentTeamMarker } from '../team-marker';
import type { HalfTime, OffenseSystem, Phase, PhaseSlot, ShootingPosition, TeamMarker } from '../vocabulary';
import { TeamOverviewViewCounterModel } from './team-overview.model';

type PlayerMap = ReadonlyMap<number, TeamOverviewViewCounterModel>;
/**
 * What one side of an event between two players receives. The goal difference comes in as an
 * argument so that both sides get the same value.
 */
type PlayersShare = (player: TeamOverviewViewCounterModel, goalDifference: number) => void;
/**
 * Names of counter methods that share one parameter list. This lets losingBall call them by name
 * with full type checking; a method with other parameters doesn't fit in here.
 */
type LostBall = 'addLostBall' | 'addAttackFaultCommit' | 'addTechnicalMistakeCommit';
type WonBall = 'addLostBallProvoke' | 'addAttackFaultProvoke' | 'addTechnicalMistakeProvoke';
type FoulOrDuel =
  | 'add2MinProvoke'
  | 'add2MinCommit'
  | 'add7MeterProvoke'
  | 'add7MeterCommit'
  | 'add7MeterSuspensionProvoke'
  | 'add7MeterSuspensionCommit'
  | 'add1And1Won'
  | 'add1And1Lost'
  | 'addFoulReceived'
  | 'addFoulCommit';

/**
 * Every player's part in a game. Who wasn't in the teams at the start is never counted, nor is what he did to others.
 * A record may also have lost its acting player: then only his own share is missing.
 */
export class TeamOverviewSubConsumerCore {
  /**
   * These fields are set before the constructor body runs, while the player maps are still empty.
   * That works because the functions made here look the maps up when they are called, not when
   * they are created.
   */
  readonly addLostBall = this.losingBall('addLostBall', 'addLostBallProvoke');
  readonly addAttackFault = this.losingBall('addAttackFaultCommit', 'addAttackFaultProvoke');
  readonly addTechnicalMistake = this.losingBall('addTechnicalMistakeCommit', 'addTechnicalMistakeProvoke');
  /**
   * For these events the first player is the one who provoked or won, and the opponent is the one
   * who committed or lost. With the balls above it is the other way round: the first player is the
   * one who lost it.
   */
  readonly add2MinEvent = this.meeting('add2MinProvoke', 'add2MinCommit');
  readonly add7Meter = this.meeting('add7MeterProvoke', 'add7MeterCommit');
  readonly add7MeterSuspension = this.meeting('add7MeterSuspensionProvoke', 'add7MeterSuspensionCommit');
  readonly add1And1 = this.meeting('add1And1Won', 'add1And1Lost');
  readonly addFoul = this.meeting('addFoulReceived', 'addFoulCommit');

  private models: ReadonlyMap<TeamMarker, PlayerMap> = new Map();
  private goals = new Map<TeamMarker, CounterModel>();

  constructor(
    readonly home: string,
    readonly visitor: string,
    readonly homeId: number,
    readonly visitorId: number,
    readonly homePlayer: readonly PlayerRef[],
    readonly visitorPlayer: readonly PlayerRef[],
  ) {
    // A later call of init drops everything counted so far and builds new maps. The public fields
    // above keep the values given to the constructor.
    this.init(home, visitor, homeId, visitorId, homePlayer, visitorPlayer);
  }

  /**
   * Hands out the map itself, not a copy, so its counters go on changing with the game. After
   * another init a map fetched earlier is no longer the one being filled.
   */
  get teamOverviewModelMap(): ReadonlyMap<TeamMarker, PlayerMap> {
    return this.models;
  }

  get overallGoals(): ReadonlyMap<TeamMarker, CounterModel> {
    return this.goals;
  }

  init(
    home: string,
    visitor: string,
    homeId: number,
    visitorId: number,
    homePlayer: readonly PlayerRef[],
    visitorPlayer: readonly PlayerRef[],
  ): void {
    this.models = new Map([
      ['HOME', this.createPlayerMap(home, homeId, homePlayer)],
      ['VISITOR', this.createPlayerMap(visitor, visitorId, visitorPlayer)],
    ]);
    this.goals = new Map([
      ['HOME', new CounterModel('HOME_GOALS')],
      ['VISITOR', new CounterModel('VISITOR_GOALS')],
    ]);
  }

  createPlayerMap(teamName: string, teamId: number, players: readonly PlayerRef[]): PlayerMap {
    // Keyed by player id within one team. If an id occurs twice in the list, the later entry
    // replaces the earlier.
    return new Map(
      players.map(({ id, backNumber, name, position }) => [
        id,
        new TeamOverviewViewCounterModel({ teamName, teamId, id, backNumber, name, position }),
      ]),
    );
  }

  getOverallPlayTimeSec(team: TeamMarker, playerId: number) {
    // Undefined for a player who isn't in that team's map, as in the other getters below.
    return this.modelOf(team, playerId)?.overallPlayTimeSec;
  }

  getHpi2OverviewModel(team: TeamMarker, playerId: number) {
    return this.modelOf(team, playerId)?.hpi2OverviewModel;
  }

  getPlayerScoreViewModel(team: TeamMarker, playerId: number) {
    return this.modelOf(team, playerId)?.playerScoreViewModel;
  }

  getOverviewPlayerModel(team: TeamMarker, playerId: number) {
    return this.modelOf(team, playerId)?.player;
  }

  getPlayerTimeSeriesModel(team: TeamMarker, playerId: number) {
    return this.modelOf(team, playerId)?.playerTimeSeriesModel;
  }

  /** Home goals minus visitor goals; with a team, as if it had just scored once more. */
  calcGoalDifference(scoringTeam?: TeamMarker): number {
    // The sign is seen from the home team, whichever team the player belongs to. At 10 to 8 the
    // plain result is 2; with 'HOME' it is 11 - 8 = 3, and with 'VISITOR' 10 - 9 = 1.
    return this.goalsOf('HOME', scoringTeam) - this.goalsOf('VISITOR', scoringTeam);
  }

  /** Comes before the other operations of the same goal, so that all of them see the same goal difference. */
  addGoal(
    team: TeamMarker,
    playerId: number | undefined,
    position: ShootingPosition | undefined,
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    half: HalfTime,
  ): void {
    // An unknown scorer leaves even the team's goals unchanged. A missing id passes, so that goal
    // still counts for the team.
    if (this.isStranger(team, playerId)) return;
    const scorer = this.modelOf(team, playerId);
    // The goal is added in advance because the shared count rises only on the next line. From 10
    // to 10 a home goal gives the scorer 11 - 10 = 1, the same value the goalkeeper and the assist
    // get afterwards.
    scorer?.addGoal(position, phase, offenseSystem, minute, this.calcGoalDifference(team), half);
    incrementCounter(this.goals, team);
  }

  addGoalGk(
    team: TeamMarker,
    playerId: number,
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    half: HalfTime,
  ): void {
    // The team is the goalkeeper's, not the scorer's. The goal difference is read without an
    // advance, which relies on addGoal having run already.
    this.modelOf(team, playerId)?.addGkGoal(position, phase, minute, this.calcGoalDifference(), half);
  }

  addReceivedGoal(
    team: TeamMarker,
    playerId: number,
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
  ): void {
    this.modelOf(team, playerId)?.addReceivedGoal(position, phase, minute, this.calcGoalDifference());
  }

  addPostOutGk(
    team: TeamMarker,
    playerId: number,
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    half: HalfTime,
  ): void {
    this.modelOf(team, playerId)?.addPostOutGk(position, phase, minute, this.calcGoalDifference(), half);
  }

  /** The player's shot was saved. */
  addSave(
    team: TeamMarker,
    playerId: number,
    position: ShootingPosition | undefined,
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    half: HalfTime,
  ): void {
    // The names cross over here: addSave books a failed shot for the shooter, and addSaveGk books
    // the save for the goalkeeper. The team is therefore the shooter's.
    this.modelOf(team, playerId)?.addFailedShot(
      position,
      phase,
      offenseSystem,
      minute,
      this.calcGoalDifference(),
      half,
    );
  }

  add7MetersFailedShot(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void {
    this.modelOf(team, playerId)?.add7MetersFailedShot(minute, this.calcGoalDifference(), half);
  }

  /** The goalkeeper saved a shot. */
  addSaveGk(
    team: TeamMarker,
    playerId: number,
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    half: HalfTime,
  ): void {
    this.modelOf(team, playerId)?.addSave(position, phase, minute, this.calcGoalDifference(), half);
  }

  addAssist(
    team: TeamMarker,
    playerId: number,
    position: ShootingPosition | undefined,
    phase: Phase,
    minute: number,
    half: HalfTime,
  ): void {
    // Like the goalkeeper's share, this reads the goals after addGoal has raised them, so the
    // assist is rated at the score its goal led to.
    this.modelOf(team, playerId)?.addAssist(position, phase, minute, this.calcGoalDifference(), half);
  }

  addPostOut(
    team: TeamMarker,
    playerId: number,
    position: ShootingPosition | undefined,
    phase: Phase,
    offenseSystem: OffenseSystem,
    minute: number,
    half: HalfTime,
  ): void {
    this.modelOf(team, playerId)?.addPostOut(position, phase, offenseSystem, minute, this.calcGoalDifference(), half);
  }

  add7MetersPostOut(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void {
    this.modelOf(team, playerId)?.add7MetersPostOut(minute, this.calcGoalDifference(), half);
  }

  addShotBlocked(
    position: ShootingPosition | undefined,
    team: TeamMarker,
    playerId: number | undefined,
    opponentId: number | undefined,
    minute: number,
    half: HalfTime,
  ): void {
    // The team is the shooter's; the blocker is looked up in the other one. Unlike the
    // neighbouring methods this one takes the shooting position first.
    this.addPair(
      team,
      playerId,
      (player, difference) => player.addShotBlocked(minute, position, difference, half),
      opponentId,
      (opponent, difference) => opponent.addBlock(minute, position, difference),
    );
  }

  add2Min(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void {
    this.modelOf(team, playerId)?.add2Min(minute, this.calcGoalDifference(), half);
  }

  addRedCard(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void {
    this.modelOf(team, playerId)?.addRedCard(minute, this.calcGoalDifference(), half);
  }

  addBlueCard(team: TeamMarker, playerId: number, minute: number, half: HalfTime): void {
    this.modelOf(team, playerId)?.addBlueCard(minute, this.calcGoalDifference(), half);
  }

  addYellowCard(team: TeamMarker, playerId: number): void {
    // A yellow card is counted but not rated, so it needs neither minute nor goal difference.
    this.modelOf(team, playerId)?.addYellowCard();
  }

  addPossessions(team: TeamMarker, playerId: number, phase: PhaseSlot, offenseSystem: OffenseSystem): void {
    // Possessions go to counters alone, without a rating, so the current score plays no part.
    this.modelOf(team, playerId)?.addPossessions(phase, offenseSystem);
  }

  addDefPossessions(team: TeamMarker, playerId: number, phase: PhaseSlot, offenseSystem: OffenseSystem): void {
    this.modelOf(team, playerId)?.addDefPossessions(phase, offenseSystem);
  }

  private goalsOf(team: TeamMarker, scoringTeam?: TeamMarker): number {
    // A team without a counter stands at 0, which holds before init has filled the map.
    return (this.goals.get(team)?.counter ?? 0) + (team === scoringTeam ? 1 : 0);
  }

  private modelOf(team: TeamMarker, playerId: number | undefined): TeamOverviewViewCounterModel | undefined {
    return playerId === undefined ? undefined : this.models.get(team)?.get(playerId);
  }

  private isStranger(team: TeamMarker, playerId: number | undefined): boolean {
    // A missing id is no stranger: the event is real, only its player is unknown. A stranger is an
    // id that was given but isn't in the team's map.
    return playerId !== undefined && !this.modelOf(team, playerId);
  }

  /**
   * Makes the public method for one kind of lost ball. The loser's share carries phase and
   * situation, the winner's only minute, goal difference and half.
   */
  private losingBall(action: LostBall, counterpart: WonBall) {
    return (
      team: TeamMarker,
      playerId: number | undefined,
      phase: Phase,
      offenseSystem: OffenseSystem,
      opponentId: number | undefined,
      minute: number,
      half: HalfTime,
    ): void =>
      this.addPair(
        team,
        playerId,
        (player, difference) => player[action](phase, offenseSystem, minute, difference, half),
        opponentId,
        (opponent, difference) => opponent[counterpart](minute, difference, half),
      );
  }

  /**
   * Makes the public method for a foul or duel, where both sides take just the minute and the goal
   * difference.
   */
  private meeting(action: FoulOrDuel, counterpart: FoulOrDuel) {
    return (team: TeamMarker, playerId: number | undefined, opponentId: number | undefined, minute: number): void =>
      this.addPair(
        team,
        playerId,
        (player, difference) => player[action](minute, difference),
        opponentId,
        (opponent, difference) => opponent[counterpart](minute, difference),
      );
  }

  private addPair(
    team: TeamMarker,
    playerId: number | undefined,
    playersShare: PlayersShare,
    opponentId: number | undefined,
    opponentsShare: PlayersShare,
  ): void {
    // Has to come before both shares, since a stranger's event must not reach his opponent either.
    // With player 7 unknown and opponent 12 known, nothing is recorded; with no player id at all,
    // opponent 12 still gets his share.
    if (this.isStranger(team, playerId)) return;
    const goalDifference = this.calcGoalDifference();
    const player = this.modelOf(team, playerId);
    if (player) playersShare(player, goalDifference);
    // The opponent is sought in the other team only. If he is missing or unknown, the player's
    // share above stands.
    const opponent = this.modelOf(getOpponentTeamMarker(team), opponentId);
    if (opponent) opponentsShare(opponent, goalDifference);
  }
}
