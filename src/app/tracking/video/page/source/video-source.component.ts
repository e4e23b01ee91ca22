import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowForwardOutline, cloudUploadOutline } from 'ionicons/icons';

addIcons({ arrowForwardOutline, cloudUploadOutline });

/** Asks for the video of the game: a file of this device or the address of one. */
@Component({
  selector: 'app-video-source',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './video-source.component.html',
  styleUrl: './video-source.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    // A file that is dropped beside the box must not open in place of the app.
    '(dragover)': '$event.preventDefault()',
    '(drop)': '$event.preventDefault(); dropped($event.dataTransfer?.files)',
  },
})
export class VideoSourceComponent {
  /** The game has been tracked up to somewhere in its video. */
  @Input() isContinued = false;
  @Output() readonly file$ = new EventEmitter<File>();
  @Output() readonly directLink$ = new EventEmitter<string>();

  protected manualUpload(input: HTMLInputElement): void {
    this.dropped(input.files);
  }

  protected dropped(files: FileList | null | undefined): void {
    if (files?.length) this.file$.emit(files[0]);
  }

  protected setDirectLink(link: string): void {
    if (link) this.directLink$.emit(link);
  }
}
