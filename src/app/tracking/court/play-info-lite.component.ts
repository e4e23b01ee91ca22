import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** The line above a player's button in a lite game: role and shots. The button is its content. */
@Component({
  selector: 'app-play-info-lite',
  template: `
    @if (show) {
      <p>
        <span>{{ position }}</span>
        <span>{{ totalGoalsSavesShotsAsString }}</span>
      </p>
    } @else {
      <div class="blank"></div>
    }
    <ng-content />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './play-info.scss',
})
export class PlayInfoLiteComponent {
  @Input() goalsSaves = 0;
  @Input() totalShots = 0;
  @Input() show = true;
  @Input() position = '';

  get totalGoalsSavesShotsAsString(): string {
    return `${this.goalsSaves}/${this.totalShots}`;
  }
}
