import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

const twoDigits = (count: number): string => `${count}`.padStart(2, '0');

/** The line above a player's button in a complete game: time on court and shots. The button is its content. */
@Component({
  selector: 'app-play-info',
  template: `
    @if (show) {
      <p>
        <span class="time">{{ showPlayTime ? breakableTime : '' }}</span>
        <span>{{ totalGoalsSavesShotsAsString }}</span>
      </p>
    }
    <ng-content />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './play-info.scss',
})
export class PlayInfoComponent {
  @Input() playTimeSec = 0;
  @Input() goalsSaves = 0;
  @Input() totalShots = 0;
  @Input() show = true;
  @Input() showPlayTime = true;

  get playTimeAsString(): string {
    return `${twoDigits(Math.floor(this.playTimeSec / 60))}:${twoDigits(this.playTimeSec % 60)}`;
  }

  /** Where there is no room for both, the seconds go out of sight. */
  protected get breakableTime(): string {
    return this.playTimeAsString.replace(':', '\u200B:');
  }

  get totalGoalsSavesShotsAsString(): string {
    return `${this.goalsSaves}/${this.totalShots}`;
  }
}
