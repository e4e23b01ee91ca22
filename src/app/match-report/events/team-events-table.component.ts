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
import { formatMinutesSeconds } from '../../stats-library/time-text';
import type { TeamEventRow } from './team-event-row';

addIcons({ filmOutline, pencilOutline, playCircleOutline });

/** A code may break after each of its words. */
const breakable = (code = ''): string => code.replaceAll('_', '_\u200B');

const extra = { isExtra: true, isText: true };
const columns: StatsColumn<TeamEventRow>[] = [
  { prop: 'number', name: 'Event N', width: 58 },
  { prop: 'team', name: 'Team Name', width: 112, isText: true },
  { prop: 'event', name: 'Event', width: 104, isText: true, text: ({ clip }) => breakable(clip.event) },
  { prop: 'offensePlayer', name: 'Offense Player', width: 99, ...extra },
  { prop: 'defensePlayer', name: 'Defense Player', width: 99, ...extra },
  { prop: 'phase', name: 'Phase', width: 99, ...extra, text: ({ clip }) => breakable(clip.phase) },
  { prop: 'time', name: 'Event Time', width: 86, ...extra },
  { prop: 'buttons', width: 126, frozenRight: true },
];
const phoneColumns = [
  { prop: 'number', code: 'N°', width: 36 },
  ...columns.slice(1, -1),
  { prop: 'buttons', width: 92, frozenRight: true },
];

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
    return this.core.isMobileDevice ? phoneColumns : columns;
  }

  protected get canEdit(): boolean {
    return this.allowEdit && (this.allColumnsShown || !this.core.isMobileDevice) && canChangeCuts(this.core);
  }

  protected readonly videoTime = ({ second }: TeamEventRow) => formatMinutesSeconds(second);

  protected gameTime({ clip }: TeamEventRow): string {
    return `${clip.halftime} - ${formatMinutesSeconds(clip.minutesSinceHalftime * 60 + clip.secondsSinceHalftime)}`;
  }

  /** Named by its second in the video: that is where it will be looked for. */
  protected saveToPlaylist({ clip, second }: TeamEventRow): void {
    void addToPlaylist(this.core, this.scoutingService, [
      toPlaylistVideo({ ...clip, secondsSinceStartOfGame: second }),
    ]);
  }
}

export const canChangeCuts = ({ userService }: CoreService): boolean =>
  ['create_game', 'manage_teams'].every((grant) => userService.checkForGrant(grant, true, false));
