/*
 * Wires the statistics cores to one event bus and turns each play-by-play record into the calls
 * that the cores expect. The constructor builds the cores from one game and registers the
 * handlers; feed then puts records on the bus, which hands them to the handlers subscribed to
 * their event. One record can reach several handlers, and one handler updates several cores. The
 * cores hold the running totals, and nothing here resets them, so another game needs a new
 * AllCores.
 */
import {
  GoalConsumerCore,
  GoalkeeperEfficiencyModel,
  GoalsXgTimelineModel,
  LostBallConsumerCore,
  MiscEventConsumerCore,
  OverviewConsumerCore,
  PlayByPlayProducerCore,
  PossessionConsumerCore,
  SuspensionConsumerCore,
  TeamOverviewSubConsumerCore,
  getOpponentTeamMarker,
  possessionsSubscriptionModel,
  type GameModel,
  type PlayByPlayRecord,
  type ShotEventType,
  type SuspensionEventType,
  type TeamMarker,
} from '../../src/app/stats-library';

/**
 * PASSIVE has no entry in ballLosses, so it counts for the team but for no player.
 */
const lostBallEvents = ['ATTACK_FAULT_COMMIT', 'LOST_BALL', 'PASSIVE', 'TECHNICAL_MISTAKE_COMMIT'] as const;

/** What the defender is counted for, and the operation of the two overview cores. */
const ballLosses = {
  ATTACK_FAULT_COMMIT: ['ATTACK_FAULT_PROVOKE', 'addAttackFaultCommit', 'addAttackFault'],
  TECHNICAL_MISTAKE_COMMIT: ['TECHNICAL_MISTAKE_PROVOKE', 'addTechnicalMistake', 'addTechnicalMistake'],
  LOST_BALL: ['LOST_BALL_PROVOKE', 'addLostBallDe', 'addLostBall'],
} as const;
/**
 * Same layout as ballLosses: the key is the attacker's event, followed by the defender's counter,
 * the operation of the overview core and that of the players core. A new row needs operations that
 * accept the arguments used in registerFoulsAndDuels.
 */
const foulsAndDuels = {
  '2MIN_PROVOKE': ['2MIN_COMMIT', 'add2MinDe', 'add2MinEvent'],
  '7M_PROVOKE': ['7M_COMMIT', 'add7Meters', 'add7Meter'],
  '1-1_WON': ['1-1_LOST', 'addOneAndOne', 'add1And1'],
  '7M_PROVOKE_SUSPENSION': ['7M_SUSPENSION_COMMIT', 'add7MetersSuspension', 'add7MeterSuspension'],
  FOUL_RECEIVE: ['FOUL_COMMIT', 'addFoulReceive', 'addFoul'],
} as const;
/**
 * Maps each sanction to its operation on the overview core. The keys also serve as the
 * subscription list, so a new row is subscribed to without further change.
 */
const sanctions = {
  '2_MIN': 'addTwoMin',
  YELLOW_CARD: 'addYellowCard',
  RED_CARD: 'addRedCard',
  BLUE_CARD: 'addBlueCard',
} as const;

/**
 * Object.keys is typed as plain strings; the cast brings back the literal keys, without which the
 * table lookups would not compile.
 */
const keysOf = <Key extends string>(table: Record<Key, unknown>) => Object.keys(table) as Key[];
/**
 * Minutes since the start of the game, with their fraction: 1830 seconds give 30.5. The count does
 * not start again in the second half, which is why the half is passed separately.
 */
const minuteOf = (record: PlayByPlayRecord) => record.eventTime.secondsSinceStartOfGame / 60;

/** Every core of the statistics library on one bus, fed as the app feeds them. */
export class AllCores {
  readonly bus = new PlayByPlayProducerCore();
  readonly goals: GoalConsumerCore;
  readonly lostBalls: LostBallConsumerCore;
  readonly miscEvents: MiscEventConsumerCore;
  readonly possessions: PossessionConsumerCore;
  readonly suspensions: SuspensionConsumerCore;
  readonly overview: OverviewConsumerCore;
  readonly players: TeamOverviewSubConsumerCore;
  readonly timelines: Record<TeamMarker, GoalsXgTimelineModel>;
  /**
   * Filled by efficiencyOf on the first goal or save that names both shooter and goalkeeper; a
   * goalkeeper without one has no entry.
   */
  readonly goalkeepers = new Map<number, GoalkeeperEfficiencyModel>();

  /**
   * The cores are created first and the handlers registered last, so each handler finds its cores
   * in place when a record arrives.
   */
  constructor({ home, visitor }: GameModel) {
    this.goals = new GoalConsumerCore(home.players, visitor.players);
    this.lostBalls = new LostBallConsumerCore(home.players, visitor.players);
    this.miscEvents = new MiscEventConsumerCore(home.players, visitor.players);
    this.possessions = new PossessionConsumerCore(home.players, visitor.players);
    this.suspensions = new SuspensionConsumerCore(home.players, visitor.players);
    this.overview = new OverviewConsumerCore(home.name, visitor.name);
    this.players = new TeamOverviewSubConsumerCore(
      home.name,
      visitor.name,
      home.id,
      visitor.id,
      home.players,
      visitor.players,
    );
    this.timelines = { HOME: new GoalsXgTimelineModel(home.name), VISITOR: new GoalsXgTimelineModel(visitor.name) };
    this.registerShots();
    this.registerLostBalls();
    this.registerFoulsAndDuels();
    this.registerPossessions();
    this.registerSanctions();
  }

  /**
   * Puts the records on the bus in the order given. The totals add up across calls, so feeding the
   * same records twice would count them twice.
   */
  feed(records: readonly PlayByPlayRecord[]): void {
    for (const record of records) this.bus.addPbpRecord(record);
  }

  /**
   * Each shot goes to two handlers: countShot for what goals, saves and misses have in common, and
   * one for its own outcome. A GOAL record therefore runs countShot and countGoal.
   */
  private registerShots(): void {
    this.bus.on(['GOAL', 'SAVE', 'POST_OUT'], (record) => this.countShot(record, record.event as ShotEventType));
    this.bus.on(['GOAL'], (record) => this.countGoal(record));
    this.bus.on(['SAVE'], (record) => this.countSave(record));
    this.bus.on(['POST_OUT'], (record) => this.countPostOut(record));
  }

  private countShot(record: PlayByPlayRecord, event: ShotEventType): void {
    const { teamMarker: team, offensePlayer, defensePlayer, assistantPlayer, phase, executionPosition } = record;
    this.goals.performEventReceived(
      event,
      team,
      offensePlayer?.id,
      offensePlayer?.position,
      phase,
      record.shotLocation,
      executionPosition,
      assistantPlayer?.id,
      defensePlayer?.id,
    );
    // Called for all three outcomes, not for saves alone; the event goes along so that the core
    // can tell them apart.
    this.goals.incrementSaveEvent7MetersForGk(team, event, defensePlayer?.id, executionPosition);
  }

  /**
   * The timelines count a goal even if the scorer is unknown. The overview, the players and the
   * goalkeeper's efficiency are reached only with a scorer, as their calls stand after the early
   * return.
   */
  private countGoal(record: PlayByPlayRecord): void {
    const { teamMarker: team, phase, defenseSystem, offenseSystem, eventTime, executionPosition: position } = record;
    const { offensePlayer: scorer, defensePlayer: goalkeeper, assistantPlayer: assistant } = record;
    const { halftime: half } = eventTime;
    // The record belongs to the shooting team, so what the goalkeeper and defenders are counted
    // for goes to the other one: a HOME goal is a received goal for VISITOR.
    const other = getOpponentTeamMarker(team);
    const minute = minuteOf(record);
    this.timelines[team].addGoal(phase, position, half, minute, record.possessions);
    this.timelines[other].addGoalsOfGk();
    if (!scorer) return;
    this.overview.addGoal(team, phase, defenseSystem, offenseSystem, eventTime, scorer, assistant);
    this.players.addGoal(team, scorer.id, position, phase, offenseSystem, minute, half);
    if (goalkeeper) {
      this.efficiencyOf(goalkeeper.id).incrementGoalCounter(minute, half);
      this.players.addGoalGk(other, goalkeeper.id, position, phase, minute, half);
    }
    // The goalkeeper is left out because addGoalGk has already counted the goal for him. With
    // seven defenders, one of them at position gk, six received goals are added.
    for (const defender of record.defense) {
      if (defender.position !== 'gk') this.players.addReceivedGoal(other, defender.id, position, phase, minute);
    }
    if (assistant) this.players.addAssist(team, assistant.id, position, phase, minute, half);
  }

  /**
   * Team totals, timelines and overview are updated before the shooter is checked, so a save
   * without a known shooter still counts there. Player figures, those of the goalkeeper included,
   * need the shooter.
   */
  private countSave(record: PlayByPlayRecord): void {
    const { teamMarker: team, phase, defenseSystem, offenseSystem, eventTime, executionPosition: position } = record;
    const { offensePlayer: shooter, defensePlayer: goalkeeper, assistantPlayer: assistant } = record;
    const { halftime: half } = eventTime;
    const other = getOpponentTeamMarker(team);
    const minute = minuteOf(record);
    this.goals.increment7MetersFailedShotsForSave(team, 'SAVE', position);
    this.goals.incrementFailedShots(team, 'SAVE');
    this.goals.incrementSaveEventForGk(team, phase);
    // The shooting team's timeline takes saves and misses through the same operation; the save
    // itself is credited to the other team's timeline on the next line.
    this.timelines[team].addSavePostOut(phase, position, minute, record.possessions);
    this.timelines[other].addSavesOfGk(minute);
    this.overview.addSave(team, phase, defenseSystem, offenseSystem, eventTime, goalkeeper);
    if (!shooter) return;
    this.players.addSave(team, shooter.id, position, phase, offenseSystem, minute, half);
    // Comes on top of addSave: a saved shot from 7_METERS makes two calls for the shooter, any
    // other save one.
    if (position === '7_METERS') this.players.add7MetersFailedShot(team, shooter.id, minute, half);
    if (goalkeeper) {
      this.efficiencyOf(goalkeeper.id).incrementSaveCounter(minute, half);
      this.players.addSaveGk(other, goalkeeper.id, position, phase, minute, half);
    }
    if (assistant) this.players.addAssist(team, assistant.id, position, phase, minute, half);
  }

  /**
   * A miss is no save: the other team's timeline and the goalkeeper's efficiency stay as they are.
   * A goalkeeper named in the record still gets the miss in the players core, provided the shooter
   * is known.
   */
  private countPostOut(record: PlayByPlayRecord): void {
    const { teamMarker: team, phase, defenseSystem, offenseSystem, eventTime, executionPosition: position } = record;
    const { offensePlayer: shooter, defensePlayer: goalkeeper, assistantPlayer: assistant } = record;
    const { halftime: half } = eventTime;
    const minute = minuteOf(record);
    this.goals.increment7MetersFailedShots(team, position);
    this.timelines[team].addSavePostOut(phase, position, minute, record.possessions);
    this.overview.addPostOut(team, phase, defenseSystem, offenseSystem);
    if (!shooter) return;
    this.players.addPostOut(team, shooter.id, position, phase, offenseSystem, minute, half);
    if (position === '7_METERS') this.players.add7MetersPostOut(team, shooter.id, minute, half);
    if (goalkeeper) {
      this.players.addPostOutGk(getOpponentTeamMarker(team), goalkeeper.id, position, phase, minute, half);
    }
    if (assistant) this.players.addAssist(team, assistant.id, position, phase, minute, half);
  }

  /**
   * Returns the goalkeeper's model and creates it on first use, so goals and saves add up in the
   * same object. The key is the player's id alone, without the team.
   */
  private efficiencyOf(goalkeeperId: number): GoalkeeperEfficiencyModel {
    const model = this.goalkeepers.get(goalkeeperId) ?? new GoalkeeperEfficiencyModel(goalkeeperId, '');
    this.goalkeepers.set(goalkeeperId, model);
    return model;
  }

  /**
   * Registers two layers: one handler for the team figures of all four events, and one for each
   * row of ballLosses for the player figures. A LOST_BALL record passes through both.
   */
  private registerLostBalls(): void {
    this.bus.on(lostBallEvents, (record) => {
      const { event, teamMarker: team, phase, defenseSystem, offenseSystem, eventTime } = record;
      // Each loss is counted under two keys, its event joined with the phase and the common
      // ALL_LOST_BALL. The common counter thus equals the sum of the others.
      this.lostBalls.incrementTeamCounter(team, `${event}-${phase}`);
      this.lostBalls.incrementTeamCounter(team, 'ALL_LOST_BALL');
      this.overview.addLostBall(team, phase, defenseSystem, offenseSystem, eventTime);
      this.timelines[team].addLostBall(minuteOf(record));
      this.timelines[getOpponentTeamMarker(team)].addLostBallOpponent();
    });
    for (const event of keysOf(ballLosses)) {
      const [counterpart, overviewOperation, playerOperation] = ballLosses[event];
      // For LOST_BALL, the attacker's counter is the event joined with the phase and the
      // defender's is LOST_BALL_PROVOKE. After that come addLostBallDe on the overview and
      // addLostBall on the players core.
      this.bus.on([event], (record) => {
        const { teamMarker: team, offensePlayer, defensePlayer, phase, offenseSystem, eventTime } = record;
        this.lostBalls.incrementPlayerCounter(offensePlayer?.id, `${event}-${phase}`);
        this.lostBalls.incrementPlayerCounter(defensePlayer?.id, counterpart);
        // The team passed is the one that lost the ball, although the player passed is the
        // defender.
        this.overview[overviewOperation](team, defensePlayer);
        if (!offensePlayer) return;
        const minute = minuteOf(record);
        const opponentId = defensePlayer?.id;
        this.players[playerOperation](
          team,
          offensePlayer.id,
          phase,
          offenseSystem,
          opponentId,
          minute,
          eventTime.halftime,
        );
      });
    }
  }

  /**
   * Works through the table as for ball losses, but the player operations take neither phase nor
   * half. SHOT_BLOCKED has a handler of its own because its player operation also needs the
   * shooting position and the half, in an order that the shared call does not fit.
   */
  private registerFoulsAndDuels(): void {
    for (const event of keysOf(foulsAndDuels)) {
      const [counterpart, overviewOperation, playerOperation] = foulsAndDuels[event];
      this.bus.on([event], (record) => {
        const { teamMarker: team, offensePlayer, defensePlayer } = record;
        this.countMiscEvent(record, counterpart);
        this.overview[overviewOperation](team, defensePlayer);
        if (offensePlayer) this.players[playerOperation](team, offensePlayer.id, defensePlayer?.id, minuteOf(record));
      });
    }
    this.bus.on(['SHOT_BLOCKED'], (record) => {
      const { teamMarker: team, offensePlayer, defensePlayer, executionPosition, eventTime } = record;
      this.countMiscEvent(record, 'BLOCK');
      this.overview.addShotBlocked(team, defensePlayer);
      if (!offensePlayer) return;
      const opponentId = defensePlayer?.id;
      const minute = minuteOf(record);
      this.players.addShotBlocked(executionPosition, team, offensePlayer.id, opponentId, minute, eventTime.halftime);
    });
  }

  /**
   * Team and attacker are counted per phase, the defender under the bare counterpart. A 1-1_WON
   * record raises 1-1_WON joined with the phase for the first two and 1-1_LOST for the defender.
   * Changing the key format here changes it for fouls, duels and blocks alike.
   */
  private countMiscEvent(record: PlayByPlayRecord, counterpart: string): void {
    const key = `${record.event}-${record.phase}`;
    this.miscEvents.incrementTeamCounter(record.teamMarker, key);
    this.miscEvents.incrementPlayerCounter(record.offensePlayer?.id, key);
    this.miscEvents.incrementPlayerCounter(record.defensePlayer?.id, counterpart);
  }

  private registerPossessions(): void {
    // The overview and the possession core get possessionId, which tells one possession from
    // another, while the timeline gets the running count. Mixing up the two would still be easy to
    // overlook, as they stand side by side in the record.
    this.bus.on(possessionsSubscriptionModel, (record) => {
      const { event, teamMarker: team, phase, defenseSystem, offenseSystem, eventTime, possessionId } = record;
      const { offense, defense } = record;
      this.overview.addPossessions(team, phase, defenseSystem, offenseSystem, eventTime, possessionId, event);
      // The players core is handed over as an argument instead of being called here, along with
      // the line-ups of both sides.
      this.possessions.addPossessions(team, possessionId, offense, defense, phase, offenseSystem, this.players);
      this.timelines[team].addPossessions(record.possessions, minuteOf(record));
    });
  }

  private registerSanctions(): void {
    this.bus.on(keysOf(sanctions), (record) => {
      const { teamMarker: team, phase, offensePlayer, eventTime } = record;
      // The cast holds because the subscription consists of the keys of sanctions, so the lookup
      // on the next line finds an operation for each record that arrives.
      const event = record.event as SuspensionEventType;
      this.overview[sanctions[event]](team);
      const minute = minuteOf(record);
      // Runs even without a named player: offensePlayer is passed on as it is, so a sanction
      // counts for the team in the overview and also reaches this core.
      this.suspensions.addSuspensionEvent(team, phase, event, offensePlayer, this.players, minute, eventTime.halftime);
    });
  }
}
