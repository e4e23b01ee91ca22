/*
 * Reads the list of tactical actions that a record carries and adds the record's event to the
 * acting team's model and, if the player is known, to his own. After each handled record the view
 * rows of both teams are published anew from these models. `init` has to run before records of a
 * new game are counted, as it builds the models and the roster from `this.game`.
 */
import { Injectable } from '@angular/core';
import {
  buildGameSystemPlayerMap,
  type EventType,
  type GameSystemPlayer,
  GameSystemStatsModel,
  type GameSystemStatsViewRow,
  parseGameSystemField,
  type PlayByPlayRecord,
  type TeamMarker,
} from '../stats-library';
import { StatsConsumer } from './stats-consumer';

interface Side {
  team: GameSystemStatsModel;
  /** Those who played an action, in the order of their first one. */
  players: Map<number, GameSystemStatsModel>;
}

const newSide = (teamName: string): Side => ({ team: new GameSystemStatsModel(teamName), players: new Map() });

/** How the tactical actions of both teams ended, by team and by player. */
@Injectable({ providedIn: 'root' })
export class GameSystemConsumerService extends StatsConsumer {
  readonly homeTeamName$ = this.stream('');
  readonly visitorTeamName$ = this.stream('');
  readonly homeGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);
  readonly visitorGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);
  readonly homePlayerGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);
  readonly visitorPlayerGameSystemStatsView$ = this.stream<GameSystemStatsViewRow[]>([]);

  /**
   * The nameless sides only serve until `init` knows the teams.
   */
  private sides: Record<TeamMarker, Side> = { HOME: newSide(''), VISITOR: newSide('') };
  private roster = new Map<number, GameSystemPlayer>();

  init(): void {
    this.debug('GameSystemConsumerService.init: ', this.game);
    const { home, visitor } = this.game;
    this.sides = { HOME: newSide(home.name), VISITOR: newSide(visitor.name) };
    // The home team's map is passed into the second call, so a single roster answers for players
    // of either team.
    this.roster = buildGameSystemPlayerMap(
      visitor.name,
      visitor.players,
      buildGameSystemPlayerMap(home.name, home.players),
    );
    // Emptying before firing gives subscribers a blank step between two games: the home name goes
    // to '' and then to the new name. Firing must follow the new sides and roster, or the old
    // game's rows would come back.
    this.resetSubjects();
    this.fireSubjects();
  }

  protected register(): void {
    this.onActions(['GOAL'], 'goalEventSubscription');
    this.onActions(['SAVE'], 'saveEventSubscription');
    this.onActions(['POST_OUT'], 'postEventSubscription');
    this.onActions(['ATTACK_FAULT_COMMIT', 'TECHNICAL_MISTAKE_COMMIT', 'LOST_BALL'], 'otherEventSubscription');
    this.onActions(['2MIN_PROVOKE', '7M_PROVOKE_SUSPENSION'], 'otherEventSubscription');
    this.onActions(['FOUL_RECEIVE'], 'otherEventSubscription');
  }

  private onActions(events: readonly EventType[], label: string): void {
    const handle = (record: PlayByPlayRecord): void => {
      // `count` may return early, yet the streams are published in either case.
      this.count(record);
      this.fireSubjects();
    };
    this.on(events, handle, `GameSystemConsumerService.${label}: `);
  }

  private count(record: PlayByPlayRecord): void {
    const actions = parseGameSystemField(record.gameSystem);
    // A record without actions leaves no trace, so its player gets no empty model either.
    if (actions.length === 0) return;
    const { team, players } = this.sides[record.teamMarker];
    // The team is counted before the player is looked up. An action without a known player
    // therefore counts for the team, and a team's total can exceed the sum of its players.
    team.addEvent(record.event, actions, record.executionPosition);
    const player = this.actorOf(record);
    if (!player) return;
    const model = players.get(player.id) ?? new GameSystemStatsModel(team.teamName);
    // Setting a key that is already there keeps its place in a `Map`, so the players stay in the
    // order of their first action.
    players.set(player.id, model);
    model.addEvent(record.event, actions, record.executionPosition);
  }

  private resetSubjects(): void {
    this.homeTeamName$.next('');
    this.visitorTeamName$.next('');
    this.homeGameSystemStatsView$.next([]);
    this.visitorGameSystemStatsView$.next([]);
    this.homePlayerGameSystemStatsView$.next([]);
    this.visitorPlayerGameSystemStatsView$.next([]);
  }

  private fireSubjects(): void {
    // Both sides are published whichever team acted. The callbacks below use these local
    // references and not the fields, so they stay with the game they were made for.
    const { HOME: home, VISITOR: visitor } = this.sides;
    const { roster } = this;
    const playerRows = (side: Side, name: string): GameSystemStatsViewRow[] => {
      // The roster supplies the player's description for his rows; a player missing from it is
      // passed on as `undefined`.
      const rows = [...side.players].flatMap(
        ([id, model]) => model.generateGameSystemPlayerStats(roster.get(id)).gameSystemPlayerStatsView,
      );
      this.debug(`GameSystemConsumerService.fireSubjects() - ${name}`, rows);
      return rows;
    };
    this.homeTeamName$.publish(() => home.team.teamName);
    this.homeGameSystemStatsView$.publish(() => home.team.generateGameSystemStats().gameSystemStatsView);
    this.homePlayerGameSystemStatsView$.publish(() => playerRows(home, 'home'));
    this.visitorTeamName$.publish(() => visitor.team.teamName);
    this.visitorGameSystemStatsView$.publish(() => visitor.team.generateGameSystemStats().gameSystemStatsView);
    this.visitorPlayerGameSystemStatsView$.publish(() => playerRows(visitor, 'visitor'));
  }
}
