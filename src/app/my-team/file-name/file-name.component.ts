import { Component, Input } from '@angular/core';

/**
 * The name of a file. That of a clip is long ("A VS B / date - half time / event / phase"): teams and event are read
 * first, the time stands back.
 */
@Component({
  selector: 'app-file-name',
  template: `
    {{ parts[0] }}<span>{{ parts[1] }}</span
    >{{ parts[2] }}
    @if (time) {
      <span>( {{ time }} )</span>
    }
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }

    span {
      color: var(--vel-quiet);
      font-weight: 400;
    }
  `,
})
export class FileNameComponent {
  protected parts: string[] = [];

  @Input() time?: string;

  @Input({ required: true }) set name(name: string) {
    const [teams, time, ...event] = name.split(' / ');
    this.parts = event.length ? [teams, ` / ${time}`, ` / ${event.join(' / ')}`] : [name, '', ''];
  }
}
