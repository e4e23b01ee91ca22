import { inject, Injectable } from '@angular/core';
import type { GameDto, PlayByPlayDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import {
  type GameModel,
  type GamePlayerModel,
  type PlayByPlayRecord,
  type PlayerRef,
  toPlayerRef,
} from '../stats-library';
import { readGameModel } from './engines/create-game-model';
import { resetStatistics } from './reset-statistics';

/** These mean the same in a stored record and in a live one. */
const COPIED_FIELDS = [
  'id',
  'event',
  'teamName',
  'teamMarker',
  'teamId',
  'phase',
  'orderId',
  'defenseSystem',
  'possessions',
  'possessionId',
  'offenseSystem',
  'important',
  'executionPosition',
  'shotLocation',
  'gameSystem',
  'videoTimestamp',
] as const;

type StoredGame = Pick<GameDto, 'gameModelSnapshot' | 'gameType' | 'playTimeDto'>;

/**
 * Replays a stored game into the services of the running game, so that they hold its statistics as if it had just been
 * tracked. Never while a live game runs: it takes its place.
 */
@Injectable({ providedIn: 'root' })
export class GameStatsHandlerService {
  private readonly logger = inject(Logger);
  private core!: CoreService;

  gameModel?: GameModel;
  gamePlayerMap = new Map<number, GamePlayerModel>();
  /** The same players, as records name them. */
  private playerRefs = new Map<number, PlayerRef>();
  /** By the ids of a stored record: many records have the same line-up. */
  private courts = new Map<string, PlayerRef[]>();

  initCore(core: CoreService): void {
    this.core = core;
  }

  init({ gameModelSnapshot, gameType, playTimeDto }: StoredGame): void {
    const { gameService, timerWrapperService, playTimeService, eventFeedService, gameSeedService } = this.core;
    this.gameModel = readGameModel(gameModelSnapshot);
    const { home, visitor } = this.gameModel;
    gameService.initGame(this.gameModel, gameType, 'POST_LIVE_VIDEO_MODE');
    this.createGamePlayerMap();
    timerWrapperService.initTimeWrapperService(false);
    playTimeService.initFromExternalModel(playTimeDto);
    eventFeedService.init();
    gameSeedService.init(home.name, visitor.name, home.players, visitor.players);
    resetStatistics(this.core);
  }

  /** The consumers have counted the record when this returns. */
  addPlayByPlayEvent(record: PlayByPlayDto): void {
    this.core.eventFeedService.addExternalPlayByPlayPEvent(this.convertPbpDtoToPbpModel(record));
  }

  /** Players who aren't in the game are left out. */
  convertPbpDtoToPbpModel(stored: PlayByPlayDto): PlayByPlayRecord {
    const { timestamp, secondsSinceStartOfGame, secondsSinceHalftime, minutesSinceHalftime, halftime } = stored;
    return {
      ...copyFields(stored),
      eventTime: {
        timestamp: new Date(timestamp),
        secondsSinceStartOfGame,
        secondsSinceHalftime,
        minutesSinceHalftime,
        halftime,
      },
      offensePlayer: this.findPlayer(stored.offensePlayer),
      defensePlayer: this.findPlayer(stored.defensePlayer),
      assistantPlayer: this.findPlayer(stored.assistantPlayer),
      offense: this.findCourt(stored, 'offense'),
      defense: this.findCourt(stored, 'defense'),
    };
  }

  createGamePlayerMap(): void {
    const { home, visitor } = this.gameModel!;
    this.gamePlayerMap = new Map([...home.players, ...visitor.players].map((player) => [player.id, player]));
    this.playerRefs = new Map(Array.from(this.gamePlayerMap, ([id, player]) => [id, toPlayerRef(player)]));
    this.courts = new Map();
  }

  private findPlayer(id: number | undefined): PlayerRef | undefined {
    return id ? this.playerRefs.get(id) : undefined;
  }

  private findCourt(stored: PlayByPlayDto, side: 'offense' | 'defense'): PlayerRef[] {
    const text = stored[side] || '';
    const known = this.courts.get(text);
    if (known) return known;
    const ids = text ? text.split(':').map(Number) : [];
    const court = ids.flatMap((id) => {
      const player = this.findPlayer(id);
      if (player) return player;
      this.logger.error(`Player ${id} from ${side} not found in gamePlayerMap`, stored, this.gamePlayerMap);
      return [];
    });
    if (court.length === ids.length) this.courts.set(text, court);
    return court;
  }
}

function copyFields(stored: PlayByPlayDto): Pick<PlayByPlayDto, (typeof COPIED_FIELDS)[number]> {
  const present: Record<string, unknown> = {};
  for (const field of COPIED_FIELDS) {
    if ((stored[field] ?? null) !== null) present[field] = stored[field];
  }
  return present as unknown as PlayByPlayDto;
}
