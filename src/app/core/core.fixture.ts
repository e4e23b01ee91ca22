import type { CoreService } from './core.service';

/** What has no members of its own to name: operations, mocks and plain values. */
type Leaf = ((...args: never[]) => unknown) | string | number | boolean | null | undefined;

/** `Fake` itself, except that each name that `Real` doesn't know must be `never`. */
type NamedAs<Real, Fake> = { [Name in keyof Fake]: Name extends keyof Real ? Fake[Name] : never };

type NamedAsCore<Fake> = {
  [Name in keyof Fake]: Name extends keyof CoreService
    ? Fake[Name] extends Leaf
      ? Fake[Name]
      : NamedAs<CoreService[Name], Fake[Name]>
    : never;
};

/**
 * A facade with only what a test needs. The names of services and of their members are checked, so that a renamed
 * operation breaks the test at once; the values stay what the test gave, mocks included.
 */
export function fakeCore<Fake extends object>(fake: Fake & NamedAsCore<Fake>): CoreService & Fake {
  return fake as unknown as CoreService & Fake;
}

/** Puts the component of a dialog into its overlay, by which it closes itself. */
export function placeInDialog(
  component: HTMLElement,
  dismiss: (data?: unknown, role?: string) => Promise<unknown>,
): void {
  const overlay = Object.assign(document.createElement('ion-popover'), { dismiss });
  component.id = ''; // by it, the test bed would take it out again for the next component
  component.replaceWith(overlay);
  overlay.append(component);
}
