/*
 * Lays out a player's figures with the event buttons below a heading. One PlayerFigures object
 * feeds both, so the counts and the selection behind their clips come from the same read.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FigureColumnsComponent } from '../panels/figure-columns.component';
import { SummaryEventsButtonsComponent } from '../panels/summary-events-buttons.component';
import type { PlayerFigures } from './player-figures';

/** A player over all chosen games. */
@Component({
  selector: 'app-individual-ip',
  imports: [FigureColumnsComponent, SummaryEventsButtonsComponent, TranslatePipe],
  template: `
    <app-figure-columns [figures]="figures">
      <h2>{{ 'Events Summary' | translate }}</h2>
      <app-summary-events-buttons [events]="figures.events" [targetSelection]="figures.target" />
    </app-figure-columns>
  `,
  styleUrl: '../panels/figure-columns.scss',
})
export class IndividualIpComponent {
  @Input({ required: true }) figures!: PlayerFigures;
}
