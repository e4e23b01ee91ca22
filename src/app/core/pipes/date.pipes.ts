import { Pipe, type PipeTransform } from '@angular/core';

export type DateValue = Date | number | string;

/** The date alone, as the device writes it. */
@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  transform(value: DateValue): string {
    return new Date(value).toLocaleDateString();
  }
}

/** The date with the month as a short name. */
@Pipe({ name: 'shortDate' })
export class ShortDatePipe implements PipeTransform {
  transform(value: DateValue, ..._ignored: unknown[]): string {
    return new Date(value).toLocaleDateString(undefined, { year: 'numeric', month: 'short', day: 'numeric' });
  }
}
