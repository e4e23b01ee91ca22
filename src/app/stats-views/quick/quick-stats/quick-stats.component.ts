/*
 * Holds one Side object for each team, which the inputs fill piece by piece. Counters, connections
 * and goal positions pass through receiving functions that ignore missing input, so earlier data
 * stays until something usable replaces it. New court data redraws the pictures, while the ring
 * values are turned into rings whenever they are read. The window width chooses between both teams
 * and one, and changeTeamMode lets the user switch.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { SafePipe } from '../../../core/pipes/safe.pipe';
import type { ShootingFieldGoal, ShootingFieldModel } from '../../../core/shooting-field';
import { DoughnutComponent } from '../../../core/widgets/doughnut/doughnut.component';
import type { ConnectionModel, QuickStatsViewModel, SemaphorModel } from '../../../stats-library';
import type { CounterModel } from '../../../stats-library/counter.model';
import { countOf, type GoalkeeperRing, goalkeeperRings, shotsReceived } from '../../goalkeeper-rings';
import { QuickStatsTableComponent, type SelectedTeam } from '../quick-stats-table/quick-stats-table.component';

type Counters = readonly CounterModel[] | null;

/**
 * The limit itself still counts as narrow: 590 shows one team, 591 shows both.
 */
const WIDEST_OF_ONE_TEAM = 590;

/** Both have no area of the court, so their names stand under them. Without a weight they get no circle. */
const slExtraLabels: readonly ShootingFieldGoal[] = [
  { position: '7MetersLabel', weight: 0, label: '7 Meters' },
  { position: 'OppositeFieldLabel', weight: 0, label: 'Opposite Field' },
];

/** One team's half of the page. */
class Side {
  quickOverviewModel?: QuickStatsViewModel;
  /** Its own throws. */
  sevenMetersGoals = 0;
  sevenMetersFailed = 0;
  /** What its goalkeepers faced: goals against saves, and against all shots that didn't go in. */
  goalSavesValues = [0, 0];
  /**
   * Starts with the same goals as goalSavesValues but counts every miss: 10 goals, 5 saves and 3
   * shots at the post or out give [10, 8] here and [10, 5] there.
   */
  goalNoGoalValues = [0, 0];
  /**
   * An empty model can be drawn, so a picture exists before any data arrives.
   */
  connections: ShootingFieldModel = { goals: [], connections: [] };
  locations: ShootingFieldModel = { goals: [], connections: [] };
  connectionPicture = '';
  locationPicture = '';

  constructor(
    readonly mode: 'Home' | 'Visitor',
    public teamName: string,
    readonly color: string,
    readonly textColor: string,
  ) {}

  get rings(): GoalkeeperRing[] {
    return goalkeeperRings(this.goalSavesValues, this.goalNoGoalValues);
  }
}

/** Both teams of a game at a glance: figures side by side, goalkeepers, and where the goals came from. */
@Component({
  selector: 'app-quick-stats',
  imports: [AsyncPipe, DoughnutComponent, QuickStatsTableComponent, SafePipe, TranslatePipe],
  templateUrl: './quick-stats.component.html',
  styleUrl: './quick-stats.component.scss',
})
export class QuickStatsComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  readonly home = new Side('Home', 'Home Team', '#0E375F', 'white');
  readonly visitor = new Side('Visitor', 'Visitor Team', '#41E6CD', 'black');
  readonly selectedTeam$ = new BehaviorSubject<SelectedTeam>(false);
  /**
   * 0 means that no width has been set yet; setUpStatsView relies on this to choose the first
   * team.
   */
  readonly screenWidth$ = new BehaviorSubject(0);
  protected readonly circleColors = ['#ECB22E', '#41E6CD'];

  /** The window's inner width. */
  @Input() set screenWidth(width: number) {
    this.setUpStatsView(width);
  }
  /** Home first. */
  @Input() set quickStatsColumnModelList(models: readonly QuickStatsViewModel[] | null) {
    if (!models || models.length < 2) return;
    this.logger.debug('QuickStatsComponent.quickStatsColumnModelList', models);
    // The Side objects are filled in place and never replaced, so references to them stay valid.
    [this.home, this.visitor].forEach((side, index) => {
      side.teamName = models[index].teamName;
      side.quickOverviewModel = models[index];
    });
  }
  @Input() set homeGoalCounters(counters: Counters) {
    receiveShots(counters, this.home, this.visitor);
  }
  @Input() set visitorGoalCounters(counters: Counters) {
    receiveShots(counters, this.visitor, this.home);
  }
  @Input() set homeGoalsConnectionsPlPosModel(model: ConnectionModel | null | undefined) {
    this.receiveConnections(this.home, model);
  }
  @Input() set visitorGoalsConnectionsPlPosModel(model: ConnectionModel | null | undefined) {
    this.receiveConnections(this.visitor, model);
  }
  @Input() set homeGoalsPositionModel(goals: readonly ShootingFieldGoal[] | null | undefined) {
    this.receiveLocations(this.home, goals);
  }
  @Input() set visitorGoalsPositionModel(goals: readonly ShootingFieldGoal[] | null | undefined) {
    this.receiveLocations(this.visitor, goals);
  }
  @Input() semaphorModel: readonly SemaphorModel[] | null = [];

  constructor() {
    // Draws the empty courts at once. The field initialisers have run by now, so the service and
    // both sides exist.
    this.refreshSvg();
  }

  /**
   * Redraws all four pictures from the stored models, even if just one of them changed. It has to
   * run after a model is replaced, because the pictures are stored as text.
   */
  refreshSvg(): void {
    // The home team gets white labels; for the visitors the label colour is left to the service.
    const draw = (model: ShootingFieldModel, { mode, color }: Side) =>
      this.core.getShootingFieldImg(model, color, mode === 'Home' ? 'white' : undefined);
    for (const side of [this.home, this.visitor]) {
      side.connectionPicture = draw(side.connections, side);
      side.locationPicture = draw(side.locations, side);
    }
  }

  changeTeamMode(mode: SelectedTeam): void {
    this.selectedTeam$.next(mode);
  }

  /** A narrow window starts with the home team and then keeps what the user chose. */
  setUpStatsView(width: number): void {
    // The former width has to be read before the new one is published at the end, or the switch
    // from wide to narrow would go unnoticed.
    const former = this.screenWidth$.value;
    // Going from 0 to 400 selects the home team, 400 to 560 keeps the user's choice, 591 shows
    // both, and 590 after that returns to the home team.
    if (width > WIDEST_OF_ONE_TEAM) this.changeTeamMode(false);
    else if (former > WIDEST_OF_ONE_TEAM || former === 0) this.changeTeamMode('Home');
    this.screenWidth$.next(width);
  }

  private receiveConnections(side: Side, model: ConnectionModel | null | undefined): void {
    if (!model) return;
    side.connections = model;
    this.refreshSvg();
  }

  private receiveLocations(side: Side, goals: readonly ShootingFieldGoal[] | null | undefined): void {
    if (!goals) return;
    // Copying leaves the caller's array alone, so the two labels appear once even when the same
    // goals arrive again.
    side.locations = { goals: [...goals, ...slExtraLabels], connections: [] };
    this.refreshSvg();
  }
}

/** A team's shots are what the other team's goalkeepers faced. */
function receiveShots(counters: Counters, shooters: Side, opponents: Side): void {
  const received = shotsReceived(counters);
  // Leaves both sides untouched when there are no usable shots, so an empty update can't erase
  // earlier figures.
  if (!counters || !received) return;
  // One list feeds both teams: the ring values go to the opponents, whose goalkeepers faced the
  // shots, and the seven-metre counts below stay with the shooters. Swapping the arguments would
  // credit the wrong team.
  [opponents.goalSavesValues, opponents.goalNoGoalValues] = received;
  shooters.sevenMetersGoals = countOf(counters, 'GOAL-7_METERS');
  shooters.sevenMetersFailed = countOf(counters, '7-M_FAILED_SHOT');
}
