import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** "Alba Nord" is "AN", "Delta" is "De". */
export function extractTeamFirstLetters(name?: string | null): string {
  const [first = '', second] = (name ?? '').split(' ');
  return second === undefined ? first.slice(0, 2) : first.charAt(0) + second.charAt(0);
}

/** A team's initials on its colour. Its name stands beside it. */
@Component({
  selector: 'app-team-badge',
  template: '{{ initials }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', '[class]': 'color', '[style.background]': '"var(--vel-team-" + color + ")"' },
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      justify-content: center;
      width: 2.25em;
      height: 2.25em;
      border-radius: 50%;
      background: var(--vel-border);
      color: #000;
      font-family: var(--vel-font-heading);
      font-weight: 700;
    }

    :host(.quaternary),
    :host(.quinary) {
      color: #fff;
    }
  `,
})
export class TeamBadgeComponent {
  @Input({ required: true }) name?: string | null;
  /** A colour's name as teams keep it. */
  @Input({ required: true }) color?: string;

  protected get initials(): string {
    return extractTeamFirstLetters(this.name);
  }
}
