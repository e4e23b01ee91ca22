/*
 * Feeds the play-by-play view from the producer service: the async pipe hands over the latest
 * records, and null until the first ones arrive.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { CoreService } from '../../core/core.service';
import { PlayByPlayComponent } from './play-by-play.component';

@Component({
  selector: 'app-play-by-play-container',
  imports: [AsyncPipe, PlayByPlayComponent],
  template: '<app-play-by-play [playByPlayRecords]="records$ | async" />',
})
export class PlayByPlayContainerComponent {
  protected readonly records$ = inject(CoreService).playByPlayProducerService.pBpRecords$;
}
