/*
 * Shows a team's name as a heading of the third level on the colour of that team. The one flag
 * isSecond decides both the background, taken from TEAM_COLORS, and the colour of the text,
 * through the class "second".
 */
import { Component, Input } from '@angular/core';
import { TEAM_COLORS } from './team-colors';

/** Tells by name and colour whose figures stand below. */
@Component({
  selector: 'app-team-head',
  template: `{{ name }}`,
  styles: `
    :host {
      display: block;
      margin-bottom: 12px;
      padding: 6px 12px;
      border-radius: 16px; /* a long name takes several lines on a phone */
      color: var(--vel-ink);
      font-family: var(--vel-font-heading);
      font-size: var(--vel-text-small);
      font-weight: 700;
      line-height: 1.25;
      text-align: center;
      text-transform: uppercase;
      overflow-wrap: anywhere;
    }

    :host(.second) {
      color: #fff;
    }
  `,
  host: {
    role: 'heading',
    'aria-level': '3',
    '[class.second]': 'isSecond',
    '[style.background]': 'isSecond ? colors[1] : colors[0]',
  },
})
export class TeamHeadComponent {
  protected readonly colors = TEAM_COLORS;

  @Input({ required: true }) name = '';
  /**
   * Without it the head is that of the first team, with the ink colour on the lighter background;
   * the dark second one needs white.
   */
  @Input() isSecond = false;
}
