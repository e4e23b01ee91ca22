import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { GameMode } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import type { EventTime, EventType, PlayTimeEventType } from '../stats-library';
import type { PlayByPlayEventArguments, BufferedPlayTimeEvent } from './buffer/buffered-event.model';
import { UndoCommandExecutor } from './buffer/undo-command-executor';
import type { UndoEvent } from './buffer/undo-event.model';
import { buildRecord } from './records/build-record';

const UNDO_WINDOW = 15_000;

/** Written by the clock once a game, whatever is tapped meanwhile. */
const PERIOD_EVENTS: readonly EventType[] = [
  'FIRST_HALF_START',
  'FIRST_HALF_END',
  'SECOND_HALF_START',
  'SECOND_HALF_END',
];

/**
 * Holds what a tap recorded until it can no longer be undone. Only then does it become records, so that an undone action
 * leaves no trace.
 */
@Injectable({ providedIn: 'root' })
export class EventBufferService {
  readonly isUndoEnabled$ = new BehaviorSubject(false);

  private readonly logger = inject(Logger);
  private readonly undoCommandExecutor = new UndoCommandExecutor();
  private core!: CoreService;
  private mode: GameMode = 'LIVE_MODE';
  private playByPlayBuffer: PlayByPlayEventArguments[] = [];
  private playTimeRecordBuffer: BufferedPlayTimeEvent[] = [];
  private undoEventBuffer: UndoEvent[] = [];
  private undoWindow?: ReturnType<typeof setTimeout>;
  /** Ends once all commits so far are stored. */
  private commits = Promise.resolve();

  initCore(core: CoreService): void {
    this.core = core;
    // The device may close an app that nobody sees, without a word and before the undo window has ended.
    const storeCompleteAction = () => {
      if (this.isUndoEnabled$.value) void this.closeTransactionNow();
    };
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) storeCompleteAction();
    });
    // Once another site has taken its place, a page that the browser keeps for "Back" can't store anything any more.
    window.addEventListener('beforeunload', storeCompleteAction);
    // An iPad tells nothing earlier. First of all: the device's store then keeps for the next page what came too late.
    window.addEventListener('pagehide', storeCompleteAction, { capture: true });
  }

  init(mode: GameMode): void {
    this.endUndoWindow();
    this.mode = mode;
    this.takeAll();
  }

  /** Commits what waits. Ends once it is stored, which a tap needn't wait for. */
  openTransaction(): Promise<void> {
    const stored = this.closeTransactionNow();
    const { home, visitor } = this.core.gameService.gameModel;
    const slots = new Map([...home.currentField, ...visitor.currentField].map((player) => [player, player.slotId]));
    // Undone last: who comes back on court takes the first free slot, and others may have moved for her.
    this.addUndoEvent({ eventType: 'COURT_SLOTS_UNDO', payload: { slots } });
    return stored;
  }

  addPlayByPlayEvent(...event: PlayByPlayEventArguments): void {
    this.playByPlayBuffer.push(event);
  }

  addPlayTimeEvent(playerId: number, event: PlayTimeEventType, eventTime: EventTime): void {
    this.playTimeRecordBuffer.push({ id: playerId, event, eventTime: { ...eventTime } });
  }

  addUndoEvent(undoEvent: UndoEvent): void {
    this.undoEventBuffer.push(undoEvent);
  }

  /** The action is complete. A live game can still undo it for a while. */
  closeTransaction(): void {
    if (this.mode !== 'LIVE_MODE') return void this.closeTransactionNow();
    this.stopGame();
    this.undoWindow = setTimeout(() => void this.closeTransactionNow(), UNDO_WINDOW);
    this.isUndoEnabled$.next(true);
  }

  /** Ends once all is stored. */
  closeTransactionNow(): Promise<void> {
    this.endUndoWindow();
    return this.processPendingItems();
  }

  undoPendingChanges(): void {
    this.endUndoWindow();
    const { playByPlay, undoEvents } = this.takeAll();
    this.playByPlayBuffer = playByPlay.filter(([, { eventType }]) => PERIOD_EVENTS.includes(eventType));
    for (const undoEvent of undoEvents.reverse()) {
      this.undoCommandExecutor.executeUndoCommand(undoEvent, this.core.gameService);
    }
  }

  /**
   * Hands on what has been buffered so far. When this returns, all of it is numbered and counted with the line-ups of
   * this moment: the next tap may change them. It ends once all is stored.
   */
  processPendingItems(): Promise<void> {
    const { playTime, playByPlay } = this.takeAll();
    if (this.mode === 'LIVE_MODE') {
      const stored = this.feed(playTime, playByPlay);
      this.commits = this.commits.then(() => stored);
    } else {
      this.giveToVideoTracker(playTime, playByPlay);
    }
    return this.commits;
  }

  stopGame(): void {
    clearTimeout(this.undoWindow);
    this.undoWindow = undefined;
  }

  private endUndoWindow(): void {
    this.stopGame();
    this.isUndoEnabled$.next(false);
  }

  private takeAll() {
    const all = {
      playByPlay: this.playByPlayBuffer,
      playTime: this.playTimeRecordBuffer,
      undoEvents: this.undoEventBuffer,
    };
    this.playByPlayBuffer = [];
    this.playTimeRecordBuffer = [];
    this.undoEventBuffer = [];
    return all;
  }

  /** Play time first: whoever counts a record reads who was on court. */
  private async feed(playTime: BufferedPlayTimeEvent[], playByPlay: PlayByPlayEventArguments[]): Promise<void> {
    const { eventFeedService } = this.core;
    const steps = [
      ...playTime.map(
        ({ id, event, eventTime }) =>
          () =>
            eventFeedService.addPlayTimeEvent(id, event, eventTime),
      ),
      ...playByPlay.map((event) => () => eventFeedService.addPlayByPlayEvent(...event)),
    ];
    await Promise.all(steps.map((step) => this.attempt(step)));
  }

  /** The events behind a failed one must not be lost with it. */
  private async attempt(step: () => Promise<void>): Promise<void> {
    try {
      await step();
    } catch (error) {
      this.logger.error('EventBufferService.processPendingItems: an event failed', error);
    }
  }

  private giveToVideoTracker(playTime: BufferedPlayTimeEvent[], playByPlay: PlayByPlayEventArguments[]): void {
    const { videoTrackerService, gameService } = this.core;
    for (const { id, event, eventTime } of playTime) {
      videoTrackerService.addPlayTimeEvent({ eventType: event, eventTime, playerId: id });
    }
    // The tracker counts these itself.
    const numbers = { orderId: -1, possessions: -1, possessionId: -1 };
    for (const event of playByPlay) {
      const record = buildRecord(event, gameService.gameModel, numbers);
      videoTrackerService.addPlayByPlayEvent({ ...record, tempOrderId: -1 });
    }
  }
}
