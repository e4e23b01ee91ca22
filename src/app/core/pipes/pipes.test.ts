/*
 * Checks the two date pipes, the kinds that the safe pipe accepts, and the country list with its
 * codes and order. The pipes are called directly, without a template.
 */
import { TestBed } from '@angular/core/testing';
import { COUNTRIES } from '../basic-data/countries';
import { DateFormatPipe, ShortDatePipe } from './date.pipes';
import { SafePipe } from './safe.pipe';

describe('pipes and option lists', () => {
  it('shows dates as the device writes them', () => {
    // Months count from zero, so 11 is December. The expected texts have the US English form,
    // which the device's default locale must match here.
    const day = new Date(2026, 11, 19);
    expect(new DateFormatPipe().transform(day)).toBe('12/19/2026');
    expect(new ShortDatePipe().transform(day.getTime())).toBe('Dec 19, 2026');
    expect(new DateFormatPipe().transform('no date')).toBe('Invalid Date');
  });

  it('trusts only the known kinds of use', () => {
    // The pipe calls `inject` in a field, which throws outside an injection context.
    const pipe = TestBed.runInInjectionContext(() => new SafePipe());
    expect(pipe.transform('https://example.org/a.mp4', 'resourceUrl')).toBeTruthy();
    expect(() => pipe.transform('x', 'iframe')).toThrow('Invalid safe type specified: iframe');
  });

  it('offers every country in display order', () => {
    const codes = COUNTRIES.map((country) => country.alpha2Code);
    expect(new Set(codes).size).toBe(250);
    expect(codes).toContain('XK');
    // BN right after VI shows that the list isn't sorted by code.
    expect(codes[codes.indexOf('VI') + 1]).toBe('BN');
    expect(COUNTRIES[1]).toEqual({ name: 'Åland Islands', alpha2Code: 'AX' });
  });
});
