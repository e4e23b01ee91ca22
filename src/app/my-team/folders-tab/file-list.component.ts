/*
 * Draws one row per file and reports taps to the parent, without calling a service itself. A video
 * with a stored address can be played by its button or its name; one without shows a note instead,
 * and other files show a plain name. Every row ends with an options button, whose event goes along
 * with the file.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MyTeamFileDto } from '../../api/model/my-team.model';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { FileNameComponent } from '../file-name/file-name.component';

/** The files of a folder, hundreds of clips of a game among them: a row holds only what it needs. */
@Component({
  selector: 'app-file-list',
  imports: [FileNameComponent, TooltipDirective, TranslatePipe],
  template: `
    @let options = 'Options' | translate;
    @let noVideo = 'There is no video yet' | translate;
    <ul>
      @for (file of files; track file.id) {
        <li>
          @if (file.type === 'Video' && file.s3Url) {
            <button
              class="icon-button play"
              type="button"
              appTooltip="Play video"
              aria-label="Play video"
              (click)="playFile.emit(file)"
            ></button>
            <button class="name" type="button" (click)="playFile.emit(file)">
              <app-file-name [name]="file.name" [time]="file.videoDateTime" />
            </button>
          } @else if (file.type === 'Video') {
            <span class="picture"></span>
            <span class="name">
              <app-file-name [name]="file.name" [time]="file.videoDateTime" />
              <small>{{ noVideo }}</small>
            </span>
          } @else {
            <span class="picture document"></span>
            <span class="name">{{ file.name }}</span>
          }
          <button
            class="icon-button options"
            type="button"
            [attr.aria-label]="options"
            (click)="openMenu.emit({ file, event: $event })"
          ></button>
        </li>
      }
    </ul>
  `,
  styleUrl: './file-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileListComponent {
  /**
   * With OnPush, the rows are drawn again when a new array arrives. Changing a file inside the
   * same array doesn't trigger that, so callers replace the array. Rows are tracked by id, which
   * therefore has to be unique within the list.
   */
  @Input() files: MyTeamFileDto[] = [];

  /**
   * Emitted only for a video that has an s3Url, since the other rows have no button for it.
   */
  @Output() readonly playFile = new EventEmitter<MyTeamFileDto>();
  /** A tap on the three dots of a file. */
  @Output() readonly openMenu = new EventEmitter<{ file: MyTeamFileDto; event: Event }>();
}
