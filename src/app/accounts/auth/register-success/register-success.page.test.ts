import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { of } from 'rxjs';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { RegisterSuccessPage } from './register-success.page';

describe('RegisterSuccessPage', () => {
  it.each([
    [{}, false, []],
    [{ code: '' }, false, []],
    [{ code: 'good' }, true, ['good', '/, replacing the address with the code']],
    [{ code: 'refused' }, true, ['refused']],
  ])('with %j validates (%s): %j', async (params, validateFlow, expected) => {
    const steps: string[] = [];
    const core = fakeCore({
      userService: {
        validateAccount: async (code: string) => {
          steps.push(code);
          if (code === 'refused') throw new Error('400');
        },
      },
      navCtrl: {
        navigateRoot: async (page: string, { replaceUrl = false } = {}) =>
          steps.push(page + (replaceUrl ? ', replacing the address with the code' : '')),
      },
    });
    TestBed.configureTestingModule({
      providers: [
        { provide: CoreService, useValue: core },
        { provide: ActivatedRoute, useValue: { queryParamMap: of(convertToParamMap(params)) } },
      ],
    }).overrideComponent(RegisterSuccessPage, { set: { imports: [], template: '' } });
    const fixture = TestBed.createComponent(RegisterSuccessPage);
    await fixture.whenStable();
    expect(fixture.componentInstance.validateFlow).toBe(validateFlow);
    expect(steps).toEqual(expected);
  });
});
