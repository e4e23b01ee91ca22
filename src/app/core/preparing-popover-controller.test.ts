/*
 * Follows prepared popovers through the real document: one is built hidden, handed over by
 * `create`, shown and dismissed, another is dropped before anyone opens it. The small component
 * writes its inputs as text and records its own destruction, so the tests can tell which instance
 * was shown and whether it was cleaned up.
 */
import { Component, Input, type OnDestroy } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { PreparingPopoverController } from './preparing-popover-controller';

/**
 * Shared by both tests and not emptied between them: the first leaves "B", the second adds an
 * empty name, hence the length of 2 at the end.
 */
const closed: string[] = [];

@Component({ template: '{{ player }} {{ result }}' })
class ShotComponent implements OnDestroy {
  @Input() player = '';
  @Input() result = '';

  ngOnDestroy(): void {
    closed.push(this.player);
  }
}

beforeEach(() => TestBed.configureTestingModule({ providers: [provideIonicAngular()] }));

const popovers = () => [...document.querySelectorAll('ion-popover')];
const shown = () => popovers().filter(({ classList }) => !classList.contains('overlay-hidden'));

test('a prepared popover waits out of sight, shows what is known at the tap, and leaves nothing behind', async () => {
  const controller = TestBed.inject(PreparingPopoverController);
  const component = ShotComponent;
  controller.prepare({ component, componentProps: { player: 'A', result: 'Goal' } });
  // The second call finds the component already in the map and builds nothing, so one popover is
  // expected.
  controller.prepare({ component, componentProps: { player: 'A', result: 'Goal' } });
  // `prepare` returns no promise, so the test polls until the popover is in the document.
  await vi.waitFor(() => expect(popovers().map(({ textContent }) => textContent)).toEqual(['A Goal']));
  expect(shown()).toEqual([]);

  const [prepared] = popovers();
  const popover = await controller.create({
    component,
    componentProps: { player: 'B', result: 'Save' },
    animated: false,
  });
  expect(popover).toBe(prepared);
  await popover.present();
  expect(shown().map(({ textContent }) => textContent)).toEqual(['B Save']);
  await popover.dismiss();
  expect([popovers(), closed]).toEqual([[], ['B']]);
});

test('what nobody opened goes with its page', async () => {
  const controller = TestBed.inject(PreparingPopoverController);
  controller.prepare({ component: ShotComponent });
  await controller.dropPrepared();
  expect([popovers(), closed.length]).toEqual([[], 2]);
});
