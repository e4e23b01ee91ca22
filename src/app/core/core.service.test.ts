import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { provideTranslateService } from '@ngx-translate/core';
import { CoreService } from './core.service';

describe('CoreService', () => {
  it('creates', () => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideTranslateService({})] });
    expect(TestBed.inject(CoreService).platform).toBeTruthy();
  });
});
