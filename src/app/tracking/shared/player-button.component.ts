import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { GamePlayerModel } from '../../stats-library';
import { shortPlayerName } from './short-player-name';

/**
 * A player on the courts and in the popovers: number above short name, in the colour of the team around it. The classes
 * "-goalkeeper", "-suspended", "-suspended-red" and "-active" change its look.
 */
@Component({
  selector: 'button[appPlayerButton]',
  template: `<i aria-hidden="true"></i><b>{{ player.backNumber }}</b
    ><span>{{ shortName }}</span>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    type: 'button',
    '[attr.aria-label]': '(player.backNumber ?? "") + " " + player.name',
    '[class.-active]': 'chosen',
    '[attr.aria-pressed]': 'chosen',
  },
  styleUrl: './player-button.component.scss',
})
export class PlayerButtonComponent {
  @Input({ required: true }) player!: GamePlayerModel;
  /** For popovers, which know their choice. On the courts the selection directive marks the button. */
  @Input() chosen?: boolean;

  protected get shortName(): string {
    return shortPlayerName(this.player.name);
  }
}
