/*
 * Tests the player form through its own template: a player goes in, the form is submitted, and the
 * arguments of the dialog's dismiss are compared. The dialogs are faked, and the shared variable
 * picked decides what the date picker returns.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import type { MyTeamPlayerDto } from '../../api/model/my-team.model';
import { fakeCore, placeInDialog } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { AddPlayerModalComponent } from './add-player-modal.component';

const player: MyTeamPlayerDto = {
  id: 4,
  email: 'ana@x.example',
  firstName: 'Ana',
  lastName: 'Vidal',
  position: 'LB (leftback)',
  dateOfBirth: '2008-05-13T12:00:00.000Z',
  imageUrl: '/images/ana.png',
};

describe('AddPlayerModalComponent', () => {
  const dismiss = vi.fn();
  let picked: unknown;

  function open(inputs: Partial<AddPlayerModalComponent>) {
    // picked is read only when the dialog closes, so a test can change it between two clicks.
    const create = async () => ({ present: async () => undefined, onDidDismiss: async () => ({ data: picked }) });
    const core = fakeCore({ popoverCtrl: { create } });
    TestBed.configureTestingModule({
      providers: [provideTranslateService({}), { provide: CoreService, useValue: core }],
    });
    const fixture = TestBed.createComponent(AddPlayerModalComponent);
    placeInDialog(fixture.nativeElement, dismiss);
    // The inputs must be in place before autoDetectChanges, whose first pass runs ngOnInit and
    // fills the form.
    Object.assign(fixture.componentInstance, inputs);
    fixture.autoDetectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const submit = () => element.querySelector('form')!.dispatchEvent(new Event('submit'));
    return { element, submit };
  }

  it('returns a player as it came, but for what was changed', async () => {
    const { element, submit } = open({ player });
    const { id: _id, ...values } = player;
    submit();
    expect(dismiss).toHaveBeenLastCalledWith({ player: values });

    const date = element.querySelector<HTMLElement>('.date')!;
    // The loop assigns the outer picked. The first value sets the date, and the two empty ones
    // must leave it at 2009-03-01.
    for (picked of [DateTime.local(2009, 3, 1, 0, 30), '', undefined]) {
      date.click();
      await vi.waitFor(() => expect(date.textContent).toContain('2009-03-01'));
    }
    submit();
    // Months count from 0 in Date, so 2 is March, the 3 of the luxon value.
    const dateOfBirth = new Date(2009, 2, 1, 0, 30);
    expect(dismiss).toHaveBeenLastCalledWith({ player: { ...values, dateOfBirth } });
  });

  it.each([{ email: 'ana' }, { firstName: '' }, { position: undefined }])('refuses %o', (change) => {
    // The mock is shared by all tests here, so calls from earlier ones have to be forgotten first.
    dismiss.mockClear();
    open({ player: { ...player, ...change } as MyTeamPlayerDto }).submit();
    expect(dismiss).not.toHaveBeenCalled();
  });
});
