/*
 * Runs two tabs in a host that hands its selection to both, and checks which one is open after
 * each change and what a click on a caption emits. The first tab is known by its label, the second
 * by its key.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CustomTabComponent } from './custom-tab.component';
import { CustomTabsComponent } from './custom-tabs.component';

@Component({
  imports: [CustomTabComponent, CustomTabsComponent],
  template: `
    <app-custom-tabs (selection)="emitted = $event">
      <app-custom-tab label="First" [defaultTab]="true" [selected]="selected">one</app-custom-tab>
      <app-custom-tab label="Second" [key]="0" [selected]="selected">two</app-custom-tab>
    </app-custom-tabs>
  `,
})
class HostComponent {
  selected: unknown = 0;
  emitted?: unknown;
}

describe('CustomTabsComponent', () => {
  it('starts with the default tab, then follows the selection of the host', () => {
    const fixture = TestBed.createComponent(HostComponent);
    const host = fixture.componentInstance;
    const element: HTMLElement = fixture.nativeElement;
    const shown = (selected: unknown): string | undefined => {
      host.selected = selected;
      fixture.changeDetectorRef.markForCheck();
      fixture.detectChanges();
      return element.querySelector('app-custom-tab.is-active')?.textContent?.trim();
    };

    // The selection of 0 already fits the second tab, but the first value is ignored in favour of
    // `defaultTab`. The second opens only when 0 comes back as a change, after "First".
    expect(shown(0)).toBe('one');
    expect(shown('First')).toBe('one');
    expect(shown(0)).toBe('two');
    expect(shown('Second')).toBeUndefined(); // a key of 0 counts: the label doesn't stand for it

    element.querySelectorAll('button')[1].click();
    expect(host.emitted).toBe(0);
  });
});
