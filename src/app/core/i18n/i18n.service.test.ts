/*
 * Runs I18nService with the real translation loader against a fake HTTP back end, so that the
 * tests cover the way from a stored code to the text shown. Each test builds the service with
 * start, which sends the dictionary requests, and then flushes them with answer. Lookups that need
 * a dictionary settle only after its answer.
 */
import { HttpClient, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateLoader, TranslateService } from '@ngx-translate/core';
import { Logger } from '../logger';
import { I18nService } from './i18n.service';
import { TranslationHttpLoader } from './translation-http-loader';

describe('I18nService', () => {
  // The code has to be stored before inject, because the service reads it while its fields are
  // being built.
  const start = (stored?: string) => {
    localStorage.clear();
    if (stored) localStorage.setItem('langCode', stored);
    const loader = { provide: TranslateLoader, useFactory: () => new TranslationHttpLoader(inject(HttpClient)) };
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService({ loader })],
    });
    const service = TestBed.inject(I18nService);
    TestBed.inject(TranslateService).setFallbackLang('en');
    return service;
  };
  // expectOne fails on a second open request for the same dictionary, so English as both current
  // and fallback language must be fetched once.
  const answer = (code: string, dictionary: Record<string, string>) =>
    TestBed.inject(HttpTestingController).expectOne(`/assets/i18n/${code}.json`).flush(dictionary);

  // German and Italian are no selector items, so a stored 'de' or 'it' gives way to the first
  // item, English.
  it.each([
    [undefined, 'en'],
    ['es', 'es'],
    ['de', 'en'],
    ['it', 'en'],
  ])('starts with %s stored in %s', (stored, code) => {
    expect(start(stored).currLang$.value).toEqual({ code, label: code.toUpperCase() });
    expect(TestBed.inject(TranslateService).getCurrentLang()).toBe(code);
    expect(document.documentElement.lang).toBe(code);
  });

  it('falls back to English, then to the key, also for empty texts', async () => {
    const service = start('es');
    const keys = ['Please wait...', 'TeamRed', 'Add new Watchlist', 'Creating Game...'];
    // The lookups are left pending here: awaiting them before the answers below would never end.
    const texts = Promise.all(keys.map((key) => service.tg(key)));
    answer('en', { TeamRed: 'Red', 'Add new Watchlist': 'Add new Watchlist' });
    // The loader drops the two empty Spanish texts. TeamRed therefore comes out as the English
    // 'Red', while 'Creating Game...', which is in neither dictionary, stays the key.
    answer('es', { 'Please wait...': 'Espera...', TeamRed: '', 'Add new Watchlist': '' });
    expect(await texts).toEqual(['Espera...', 'Red', 'Add new Watchlist', 'Creating Game...']);
  });

  it('switches to a language of the address, and leaves exempt languages alone', async () => {
    const service = start();
    answer('en', {});
    // The setter sends its request synchronously, so the answer can follow at once.
    service.curLangCode = { code: 'de', label: 'DE' };
    answer('de', { GOALS: 'TORE' });
    expect(localStorage.getItem('langCode')).toBe('de');
    expect(service.currLang$.value.label).toBe('DE');
    expect(await service.tg('GOALS')).toBe('TORE');
    // German is current and exempt, so the key comes back although 'TORE' is loaded.
    expect(await service.tg('GOALS', ['de', 'fr'])).toBe('GOALS');
  });

  it('switches without a storage, too', async () => {
    const service = start();
    answer('en', {});
    vi.spyOn(TestBed.inject(Logger), 'error').mockReturnValue();
    // The methods of localStorage live on Storage.prototype, so the spy goes there.
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('Access is denied');
    });
    service.curLangCode = { code: 'es', label: 'ES' };
    answer('es', { GOALS: 'GOLES' });
    expect(await service.tg('GOALS')).toBe('GOLES');
  });
});
