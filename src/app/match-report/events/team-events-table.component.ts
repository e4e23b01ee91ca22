/*
 * Shows game events in a table whose columns depend on the device, and leaves playing and editing
 * to the parent through two outputs that carry the whole row. The column sets are built once for
 * the module, and a getter picks the one to show. Saving to a playlist is handled here, with a
 * copy of the clip.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { filmOutline, pencilOutline, playCircleOutline } from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { addToPlaylist } from '../../scouting/collections/collection-dialogs';
import { toPlaylistVideo } from '../../scouting/collections/records';
import { ScoutingService } from '../../scouting/collections/scouting.service';
import { breakable } from '../../stats-library/figure-text';
import { formatMinutesSeconds } from '../../stats-library/time-text';
import type { TeamEventRow } from './team-event-row';

addIcons({ filmOutline, pencilOutline, playCircleOutline });

const columns: StatsColumn<TeamEventRow>[] = [
  { prop: 'number', name: 'Event N', width: 63 },
  { prop: 'team', name: 'Team Name', width: 108, isText: true },
  { prop: 'event', name: 'Event', width: 98, isText: true, text: ({ clip }) => breakable(clip.event) },
  { prop: 'offensePlayer', name: 'Offense Player', width: 104, isText: true },
  { prop: 'defensePlayer', name: 'Defense Player', width: 104, isText: true },
  { prop: 'phase', name: 'Phase', width: 96, isText: true, text: ({ clip }) => breakable(clip.phase) },
  { prop: 'time', name: 'Event Time', width: 86, isText: true },
  { prop: 'buttons', width: 126, frozenRight: true },
];
const phoneNumber = { prop: 'number', code: 'N°', width: 36 };
/**
 * slice(1, 3) takes team and event, so the narrow phone table has four columns: number, team,
 * event and buttons. Both slices go by position, so moving an entry in columns also changes what
 * phones show.
 */
const phoneColumns = [phoneNumber, ...columns.slice(1, 3), { prop: 'buttons', width: 92, frozenRight: true }];
const allPhoneColumns = [phoneNumber, ...columns.slice(1)];

/** The events of a game, page by page, each with its video. */
@Component({
  selector: 'app-team-events-table',
  imports: [IonIcon, StatsCellDirective, StatsTableComponent, TooltipDirective, TranslatePipe],
  templateUrl: './team-events-table.component.html',
  styleUrl: './team-events-table.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamEventsTableComponent {
  protected readonly core = inject(CoreService);
  private readonly scoutingService = inject(ScoutingService);

  @Input({ required: true }) teamEventsData: readonly TeamEventRow[] = [];
  /** The video of the whole game is there. */
  @Input() allowEdit = false;
  @Input() allColumnsShown = false;
  @Output() readonly playVideoClick = new EventEmitter<TeamEventRow>();
  @Output() readonly editVideoClick = new EventEmitter<TeamEventRow>();

  protected get columns(): StatsColumn<TeamEventRow>[] {
    // Each branch returns an array of the module, not a new one, so repeated readings give the
    // same reference until the device or the switch changes.
    if (!this.core.isMobileDevice) return columns;
    return this.allColumnsShown ? allPhoneColumns : phoneColumns;
  }

  protected get canEdit(): boolean {
    // On a phone, cuts can be edited only while all columns are shown; elsewhere allColumnsShown
    // has no say. In both cases allowEdit and the grants are needed as well.
    return this.allowEdit && (this.allColumnsShown || !this.core.isMobileDevice) && canChangeCuts(this.core);
  }

  protected readonly videoTime = ({ second }: TeamEventRow) => formatMinutesSeconds(second);

  protected gameTime({ clip }: TeamEventRow): string {
    // For halftime 2, 12 minutes and 5 seconds, the formatter gets 12 * 60 + 5 = 725 seconds, and
    // the text begins with "2 - ".
    return `${clip.halftime} - ${formatMinutesSeconds(clip.minutesSinceHalftime * 60 + clip.secondsSinceHalftime)}`;
  }

  /** Named by its second in the video: that is where it will be looked for. */
  protected saveToPlaylist({ clip, second }: TeamEventRow): void {
    // The spread makes a new object, so only the saved copy carries the video second. The row's
    // own clip keeps its game time, by which toTeamEventRows sorts.
    void addToPlaylist(this.core, this.scoutingService, [
      toPlaylistVideo({ ...clip, secondsSinceStartOfGame: second }),
    ]);
  }
}

/**
 * Both grants are needed; one alone gives false. The match report page asks this too before it
 * lets cuts be confirmed, so a change here reaches both places.
 */
export const canChangeCuts = ({ userService }: CoreService): boolean =>
  ['create_game', 'manage_teams'].every((grant) => userService.checkForGrant(grant, true, false));
