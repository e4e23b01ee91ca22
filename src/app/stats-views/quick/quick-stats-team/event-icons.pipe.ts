import { Pipe, type PipeTransform } from '@angular/core';
import type { EventIcon } from '../../table-definitions';

/** One icon for each event that a player has in a part of the game. */
@Pipe({ name: 'eventIcons' })
export class EventIconsPipe implements PipeTransform {
  transform(counters: object, icons: readonly EventIcon[]): EventIcon[] {
    const counts = new Map<string, number>(Object.entries(counters));
    return icons.flatMap((icon) => Array<EventIcon>(counts.get(icon.prop) ?? 0).fill(icon));
  }
}
