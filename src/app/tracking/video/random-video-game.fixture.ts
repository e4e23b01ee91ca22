/*
 * Plays a whole tracked game against the real services, driven by one seeded stream of random
 * numbers. start opens the game and its first half, and each tap then moves the video on and
 * carries out one weighted action through the event dispatcher or the tracker. kept is the
 * expected outcome, written alongside the records and corrected with each deletion. Everything is
 * read through core at the moment of use, while the video second, the random stream and kept live
 * here, so they survive when core is replaced. Lists are sorted before a choice, because their
 * order may differ after a game is continued.
 */
import type { CoreService } from '../../core/core.service';
import { dialogs } from '../../core/openers';
import type { SelectionUiEvent } from '../../game-engine/ui-event.model';
import type { EventTime, EventType, GamePlayerModel, GameTeamModel, TeamMarker } from '../../stats-library';
import { randomNumbers } from '../../stats-library/demo-game';
import type { VideoPlayByPlayEvent } from './video-tracker.model';

const TEAMS: readonly TeamMarker[] = ['HOME', 'VISITOR'];
/**
 * Waits for a whole task, by which time the promise callbacks already queued have run.
 */
const nextTurn = () => new Promise((resolve) => setTimeout(resolve));
const secondOf = ({ eventTime }: VideoPlayByPlayEvent) => eventTime.secondsSinceStartOfGame;

/**
 * Someone who tracks a game from its video, looks back and corrects. The same seed always does the same, whether or not
 * the game breaks off on the way.
 */
export class RandomVideoGame {
  /** What must be left in the end: "GOAL 1234", with the second of the video. */
  kept: string[] = [];
  /**
   * One stream serves all choices. A draw added or left out anywhere shifts everything that
   * follows for the same seed.
   */
  private readonly random: () => number;
  /**
   * Where the video stands, in whole seconds. Only looking back lowers it, and puts it back
   * afterwards.
   */
  private second = 100;
  /** Behind this second the clock and suspensions can be corrected. */
  private resumedAt = 0;

  /**
   * The weights need no fixed total, since a tap adds them up; here they make 101.
   */
  private readonly taps: readonly [tap: () => Promise<void> | void, weight: number][] = [
    [() => this.shoot(), 35],
    [() => this.lookBack(), 12],
    [() => this.pause(), 12],
    [() => this.suspend(), 12],
    [() => this.endSuspension(), 10],
    [() => this.exchange(), 8],
    [() => this.delete(), 12],
  ];

  /**
   * The dialog openers are shared by all that import them, so they stay removed beyond this one
   * game.
   */
  constructor(
    public core: CoreService,
    seed: number,
  ) {
    this.random = randomNumbers(seed);
    // Nobody is asked: the home team starts, and whose suspension is deleted comes back himself.
    delete dialogs.startingTeam;
    delete dialogs.substitute;
    delete dialogs.confirm;
  }

  async start(): Promise<number> {
    // Takes the first two teams of the map, which therefore has to hold at least two.
    const [home, visitor] = this.core.teamService.teamsMap.keys();
    await this.core.gameHandlerService.startGame(home, visitor, 'COMPLETE_MODE', 'POST_LIVE_VIDEO_MODE');
    await this.startHalf();
    return this.core.gameService.gameId!;
  }

  async tap(): Promise<void> {
    // Between 1 and 30 seconds pass, as play cuts off the fraction.
    this.play(1 + this.random() * 30);
    let choice = this.random() * this.taps.reduce((sum, [, weight]) => sum + weight, 0);
    // Subtracts weights until the choice falls below zero. A draw of 0.4 gives 40.4: less 35
    // leaves 5.4, less 12 is negative, so it looks back. The choice starts below the sum, so one
    // is always found.
    await this.taps.find(([, weight]) => (choice -= weight) < 0)![0]();
    // Some taps push an event without waiting for its effect; this gives it a turn before the next
    // tap.
    await nextTurn();
  }

  /** With the clock running, so that it is known to run when the game goes on from here. */
  async scoreLast(): Promise<void> {
    this.play(10);
    this.press('START');
    this.play(10);
    await this.shoot('GOAL');
    this.resumedAt = this.second + 1;
  }

  async changeHalf(): Promise<void> {
    this.tracker.endFirstHalf();
    // With the second that startHalf adds, an end at 1000 leads to a start at 1301 and to
    // corrections from 1302 on.
    this.play(300);
    await this.startHalf();
    this.resumedAt = this.second + 1;
  }

  private async startHalf(): Promise<void> {
    this.play(1);
    this.press('START');
    await nextTurn();
    await nextTurn();
  }

  /**
   * The default is drawn before the team and the player. scoreLast names its action and so uses
   * one draw fewer.
   */
  private async shoot(goalActionType = this.pick(['GOAL', 'SAVE', 'POST_OUT'] as const)): Promise<void> {
    const { playerModel: playerScored } = await this.select();
    const payload = { goalActionType, playerScored, important: false, goalZone: '5', postOutZone: '11' } as const;
    this.core.uiEventDispatcherService.pushEventSlot({ eventType: 'GOAL_POPUP_SAVED', payload });
    await this.expect(goalActionType);
  }

  /** Something was missed: lately, or beside an event that is shown in the table. */
  private async lookBack(): Promise<void> {
    const now = this.second;
    const earlier = this.records.map(secondOf).sort((first, second) => first - second);
    // At 500, with the game resumed at 480, a draw of 0.9 would go back 36 seconds to 464 and is
    // raised to 480.
    const recent = Math.max(this.resumedAt, now - Math.floor(this.random() * 40));
    this.second = this.random() < 0.5 || !earlier.length ? Math.min(now, recent) : this.pick(earlier);
    // Zero seconds move nothing but tell the tracker the second set above. The same is done below
    // after returning, or later events would be recorded in the past.
    this.play(0);
    await this.shoot();
    this.second = now;
    this.play(0);
  }

  private pause(): void {
    this.press('STOP');
    this.play(this.random() * 60);
    // In one case of five the clock stays stopped, and the next taps meet it that way.
    if (this.random() < 0.8) this.press('START');
  }

  private async suspend(): Promise<void> {
    const teamMarker = this.pick(TEAMS);
    // A team with fewer than six on court is spared, so a suspension never leaves fewer than five.
    if (this.team(teamMarker).currentField.length < 6) return;
    await this.select(teamMarker);
    const payload = { suspensionSelected: '2_MIN' } as const;
    this.core.uiEventDispatcherService.pushEventSlot({ eventType: 'SUSPENSION_EVENT_SELECTED', payload });
    await this.expect('2_MIN');
    this.press('STOP');
    this.play(this.random() * 40);
    this.press('START');
  }

  private async endSuspension(): Promise<void> {
    const teamMarker = this.pick(TEAMS);
    const [suspendedPlayer] = this.team(teamMarker).currentPenaltyTime;
    if (!suspendedPlayer) return;
    const { uiEventDispatcherService } = this.core;
    const payload = { playerModel: suspendedPlayer, teamMarker, suspensionAction: '2_MIN' } as const;
    uiEventDispatcherService.pushEventSlot({ eventType: 'SHOW_SUBSTITUTE_POPUP', payload, timestamp: this.now() });
    // The bench is read only after he has left the penalty list, so that the choice is made from
    // the updated lineup.
    while (this.team(teamMarker).currentPenaltyTime.includes(suspendedPlayer)) await nextTurn();
    const playerModel = this.pickPlayer(this.team(teamMarker).currentBench);
    uiEventDispatcherService.pushEventSlot({
      eventType: 'SUBSTITUTE_POPUP_SAVED',
      payload: { ...payload, playerModel, suspendedPlayer },
      timestamp: this.now(),
    });
  }

  private async exchange(): Promise<void> {
    const { teamMarker } = await this.select();
    const payload = { playerModel: this.pickPlayer(this.team(teamMarker).currentBench), teamMarker };
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: 'PLAYER_EXCHANGED',
      payload,
      timestamp: this.now(),
    });
  }

  private async delete(): Promise<void> {
    // Starts and ends of halves stay, and so do suspensions from before the game was resumed.
    const deletable = this.records.filter(
      (record) => !record.event.includes('HALF') && (record.event !== '2_MIN' || secondOf(record) >= this.resumedAt),
    );
    if (!deletable.length) return;
    // A continued game holds its records in another order.
    const nameOf = (record: VideoPlayByPlayEvent) =>
      `${record.event} ${secondOf(record)} ${record.offensePlayer?.id} ${record.offense.length}`;
    // Sorting names instead of records makes the choice independent of their order. Records with
    // the same name are interchangeable, since they leave the same text in kept.
    const choice = this.pick(deletable.map(nameOf).sort());
    const record = deletable.find((each) => nameOf(each) === choice)!;
    const { event, second } = { event: record.event, second: secondOf(record) };
    // Handed over as a copy, just as the events table hands over its rows.
    await this.tracker.deletePlayByPlayEvent(JSON.parse(JSON.stringify(record)) as VideoPlayByPlayEvent);
    // A suspension takes all events of its second with it. The leading space matters: " 540" must
    // not match "GOAL 1540". Any other event removes a single entry, which has to be in kept.
    if (event === '2_MIN') this.kept = this.kept.filter((text) => !text.endsWith(` ${second}`));
    else this.kept.splice(this.kept.indexOf(`${event} ${second}`), 1);
  }

  private async select(teamMarker = this.pick(TEAMS)): Promise<SelectionUiEvent['payload']> {
    const payload = { playerModel: this.pickPlayer(this.team(teamMarker).currentField), teamMarker };
    const { uiEventDispatcherService, actionService } = this.core;
    uiEventDispatcherService.pushEventSlot0({ eventType: 'PLAYER_SELECTED', payload, timestamp: this.now() });
    // The selection takes effect later, and the action that follows needs it.
    while (actionService.goalActionButtons.get('GOAL')!.disabled) await nextTurn();
    return payload;
  }

  /** Lists may have another order once a game has been continued. */
  private pickPlayer(players: readonly GamePlayerModel[]): GamePlayerModel {
    // The filter yields a new array, so sorting does not disturb the lineup of the game.
    const fieldPlayers = players.filter(({ position }) => position !== 'gk');
    return this.pick(fieldPlayers.sort((first, second) => first.id - second.id));
  }

  private async expect(event: EventType): Promise<void> {
    this.kept.push(`${event} ${this.second}`);
    while (this.records.length < this.kept.length) await nextTurn();
  }

  private play(seconds: number): void {
    // Whole seconds only, because kept and the records are compared by their exact number.
    this.second += Math.floor(seconds);
    this.tracker.onVideoProgress(this.second);
  }

  /** The board toggles. */
  private press(mode: 'START' | 'STOP'): void {
    if (this.tracker.gameCounter$.value.currentClockMode !== mode) this.tracker.addClockEvent(mode);
  }

  /**
   * The clock of the half comes from the tracker, but secondsSinceStartOfGame carries the second
   * of the video, by which records are found again.
   */
  private now(): EventTime {
    const { wallClock, halfTime, minutes, seconds } = this.tracker.gameCounter$.value;
    return {
      timestamp: wallClock,
      halftime: halfTime,
      minutesSinceHalftime: minutes,
      secondsSinceHalftime: seconds,
      secondsSinceStartOfGame: this.second,
    };
  }

  private pick<T>(choices: readonly T[]): T {
    // The draw lies below 1, so the index stays in range: 0.7 of three choices is 2.1, the third.
    // An empty list gives undefined despite the type.
    return choices[Math.floor(this.random() * choices.length)];
  }

  private team(teamMarker: TeamMarker): GameTeamModel {
    const { home, visitor } = this.core.gameService.gameModel;
    return teamMarker === 'HOME' ? home : visitor;
  }

  private get records(): VideoPlayByPlayEvent[] {
    return this.tracker.videoPlayByPlayEvents$.value;
  }

  private get tracker() {
    return this.core.videoTrackerService;
  }
}
