import type { Type } from '@angular/core';
import { CsvDownloadService } from '../game-engine/csv-download.service';
import { EventBufferService } from '../game-engine/event-buffer.service';
import { EventFeedService } from '../game-engine/event-feed.service';
import { GameHandlerService } from '../game-engine/game-handler.service';
import { GameStatsHandlerService } from '../game-engine/game-stats-handler.service';
import { GameService } from '../game-engine/game.service';
import { PlayByPlayProducerService } from '../game-engine/play-by-play-producer.service';
import { PlayTimeService } from '../game-engine/play-time.service';
import { RealtimeGameDataService } from '../game-engine/realtime-game-data.service';
import { TimerWrapperService } from '../game-engine/timer-wrapper.service';
import { UiEventDispatcherService } from '../game-engine/ui-event-dispatcher.service';
import { WebsocketService } from '../game-engine/websocket.service';
import { EasyStatsService } from '../stats-consumers/easy-stats.service';
import { GameSeedService } from '../stats-consumers/game-seed.service';
import { GameSystemConsumerService } from '../stats-consumers/game-system-consumer.service';
import { GoalConsumerService } from '../stats-consumers/goal-consumer.service';
import { GoalkeeperEfficiencyConsumerService } from '../stats-consumers/goalkeeper-efficiency-consumer.service';
import { LostBallConsumerService } from '../stats-consumers/lost-ball-consumer.service';
import { MiscEventConsumerService } from '../stats-consumers/misc-event-consumer.service';
import { OverviewConsumerService } from '../stats-consumers/overview-consumer.service';
import { PlayerEventListConsumerService } from '../stats-consumers/player-event-list-consumer.service';
import { PossessionsConsumerService } from '../stats-consumers/possessions-consumer.service';
import { SuspensionConsumerService } from '../stats-consumers/suspension-consumer.service';
import { TeamOverviewSubConsumerService } from '../stats-consumers/team-overview-sub-consumer.service';
import { TimelineConsumerService } from '../stats-consumers/timeline-consumer.service';
import { DashboardsService } from '../stats-data/dashboards.service';
import { ActionService } from '../tracking/action.service';
import { VideoTrackerService } from '../tracking/video/video-tracker.service';
import type { CoreService } from './core.service';

/**
 * The services of a game, under their names at the facade and in the order in which they get it: the record bus calls
 * the handlers in the order of their registration, so this order is what the consumers see.
 */
export const gameServices = {
  easyStatsService: EasyStatsService,
  actionService: ActionService,
  csvDownloadService: CsvDownloadService,
  gameHandlerService: GameHandlerService,
  gameStatsHandlerService: GameStatsHandlerService,
  gameService: GameService,
  websocketService: WebsocketService,
  realtimeGameDataService: RealtimeGameDataService,
  gameSeedService: GameSeedService,
  eventFeedService: EventFeedService,
  playTimeService: PlayTimeService,
  goalConsumerService: GoalConsumerService,
  goalkeeperEfficiencyConsumerService: GoalkeeperEfficiencyConsumerService,
  lostBallConsumerService: LostBallConsumerService,
  miscEventConsumerService: MiscEventConsumerService,
  overviewConsumerService: OverviewConsumerService,
  playerEventListConsumerService: PlayerEventListConsumerService,
  possessionsConsumerService: PossessionsConsumerService,
  suspensionConsumerService: SuspensionConsumerService,
  timelineConsumerService: TimelineConsumerService,
  playByPlayProducerService: PlayByPlayProducerService,
  teamOverviewSubConsumerService: TeamOverviewSubConsumerService,
  gameSystemConsumerService: GameSystemConsumerService,
  uiEventDispatcherService: UiEventDispatcherService,
  timerWrapperService: TimerWrapperService,
  eventBufferService: EventBufferService,
  videoTrackerService: VideoTrackerService,
  dashboardsService: DashboardsService,
} satisfies { [Name in keyof CoreService]?: Type<CoreService[Name]> };
