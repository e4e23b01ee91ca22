import type { BehaviorSubject } from 'rxjs';
import {
  type DefenseSystemChange,
  type GameModel,
  type GamePlayerModel,
  type GameTeamModel,
  type OffenseSystem,
  type TeamMarker,
  teamMarkers,
  type TimeOutEvent,
  type TimeOutState,
} from '../../stats-library';
import type { TeamOperations } from './team-operations';
import { TeamStreams } from './team-streams';
import { enableAllowedTimeOuts, timeOutsAtStart } from './time-outs';

/**
 * The team operations of a game type, as rules over the plain team. A rule replaces each list that it changes, so the
 * engine knows what to publish.
 */
export type TeamRules = {
  readonly [Name in keyof TeamOperations]: (
    team: GameTeamModel,
    ...args: Parameters<TeamOperations[Name]>
  ) => ReturnType<TeamOperations[Name]>;
};

/** What the clock tells about the time played. */
export interface GameSecond {
  counterSecSinceStart: number;
}

type PlaceList = 'currentField' | 'currentBench' | 'currentPenaltyTime' | 'currentGameSuspensions';

/** A game read from its stored text has a copy of each player in every list. One entry must serve them all. */
function shareEntries(team: GameTeamModel): void {
  const entries = new Map([...team.currentField, ...team.currentBench].map((player) => [player.id, player]));
  team.players = team.players.map((player) => entries.get(player.id) ?? player);
}

/** One loaded game: its model, the rules of its type, and what the screens see of it. */
export abstract class GameEngine {
  gameModel!: GameModel;
  readonly streams: Record<TeamMarker, TeamStreams> = { HOME: new TeamStreams(), VISITOR: new TeamStreams() };
  readonly operations: Record<TeamMarker, TeamOperations>;

  protected constructor(private readonly rules: TeamRules) {
    this.operations = { HOME: this.operationsOf('HOME'), VISITOR: this.operationsOf('VISITOR') };
  }

  /** Numbers the court slots and shows both teams. */
  initGame(gameModel: GameModel): void {
    this.gameModel = gameModel;
    for (const marker of teamMarkers) this.initTeam(marker);
    this.streams.HOME.score$.next(gameModel.scoreHome);
    this.streams.VISITOR.score$.next(gameModel.scoreVisitor);
  }

  private initTeam(marker: TeamMarker): void {
    const team = this.teamOf(marker);
    const { players$, name$, defenseSystem$ } = this.streams[marker];
    shareEntries(team);
    this.change(marker, (team) => this.lineUp(team));
    players$.next([...team.currentField, ...team.currentBench]);
    name$.next(team.name);
    defenseSystem$.next(team.defenseSystem);
  }

  /** Sets the lists for the first whistle. */
  protected abstract lineUp(team: GameTeamModel): void;

  applyTimeOut({ teamMarker, index }: TimeOutEvent): void {
    if (this.streams[teamMarker].timeOuts$.value[index] !== 'disabled') this.setTimeOut(teamMarker, index, 'taken');
  }

  undoTimeOut({ teamMarker, index }: TimeOutEvent): void {
    this.setTimeOut(teamMarker, index, 'open');
  }

  /** A team that has taken one before half time gets its third. */
  enableAllowedTimeOuts(): void {
    for (const { timeOuts$ } of Object.values(this.streams)) {
      const allowed = enableAllowedTimeOuts(timeOuts$.value);
      if (allowed !== timeOuts$.value) timeOuts$.next(allowed);
    }
  }

  resetTimeOut(): void {
    for (const { timeOuts$ } of Object.values(this.streams)) timeOuts$.next(timeOutsAtStart);
  }

  addGoals(marker: TeamMarker, goals: 1 | -1): void {
    const score = marker === 'HOME' ? 'scoreHome' : 'scoreVisitor';
    this.gameModel[score] += goals;
    this.streams[marker].score$.next(this.gameModel[score]);
  }

  changeDefenseSystem({ teamMarker, defenseSystem }: DefenseSystemChange): void {
    const { defenseSystem$ } = this.streams[teamMarker];
    if (defenseSystem$.value === defenseSystem) return;
    this.teamOf(teamMarker).defenseSystem = defenseSystem;
    defenseSystem$.next(defenseSystem);
  }

  /** Not published: records read it from the model. */
  changeOffenseSystem(home: OffenseSystem, visitor: OffenseSystem): void {
    this.gameModel.home.offenseSystem = home;
    this.gameModel.visitor.offenseSystem = visitor;
  }

  /** Lite games count no play time. */
  performClockTickEvent(_time: GameSecond): void {}

  /** Lite games keep everybody on court. */
  replaceFieldPlayers(_homeIds: number[], _visitorIds: number[]): void {}

  protected changeBoth(rule: (team: GameTeamModel, marker: TeamMarker) => void): void {
    for (const marker of teamMarkers) this.change(marker, (team) => rule(team, marker));
  }

  protected teamOf(marker: TeamMarker): GameTeamModel {
    return marker === 'HOME' ? this.gameModel.home : this.gameModel.visitor;
  }

  /** Changes a team, then publishes the lists that were replaced. */
  protected change<Result>(marker: TeamMarker, rule: (team: GameTeamModel) => Result): Result {
    const team = this.teamOf(marker);
    const { field$, bench$, suspended$, gameSuspended$ } = this.streams[marker];
    const streams: [PlaceList, BehaviorSubject<GamePlayerModel[]>][] = [
      ['currentField', field$],
      ['currentBench', bench$],
      ['currentPenaltyTime', suspended$],
      ['currentGameSuspensions', gameSuspended$],
    ];
    const before = { ...team };
    const result = rule(team);
    for (const [list, stream$] of streams) if (team[list] !== before[list]) stream$.next(team[list]);
    return result;
  }

  private setTimeOut(marker: TeamMarker, index: number, state: TimeOutState): void {
    const { timeOuts$ } = this.streams[marker];
    timeOuts$.next(timeOuts$.value.map((box, at) => (at === index ? state : box)));
  }

  private operationsOf(marker: TeamMarker): TeamOperations {
    const operations = Object.entries(this.rules).map(([name, rule]) => [
      name,
      (...args: never[]) => this.change(marker, (team) => (rule as (...args: unknown[]) => unknown)(team, ...args)),
    ]);
    return Object.fromEntries(operations) as TeamOperations;
  }
}
