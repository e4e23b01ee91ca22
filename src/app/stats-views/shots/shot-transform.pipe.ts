import { Pipe, type PipeTransform } from '@angular/core';
import { CounterModel } from '../../stats-library/counter.model';

/** Marks each key as a goal's or a shot's, as the shot picture wants it. */
@Pipe({ name: 'shotTransform' })
export class ShotTransformPipe implements PipeTransform {
  transform(counters: readonly CounterModel[] | null): CounterModel[] {
    return (counters ?? []).map(
      ({ counterType, counter }) => new CounterModel(counterType + (counterType.includes('_G_') ? 'X' : 'Y'), counter),
    );
  }
}
