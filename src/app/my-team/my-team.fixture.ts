import 'fake-indexeddb/auto';
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LoadingController, ModalController, NavController, PopoverController, ToastController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { provideApi } from '../api/api.module';
import { ApiConfiguration } from '../api/configuration';
import type { TokenPair } from '../api/model/registration.model';
import { provideMyTeamApi } from '../api/my-team/my-team-api.module';
import { MyTeamApiConfiguration } from '../api/my-team/my-team-client';
import { placeInDialog } from '../core/core.fixture';
import { CoreService } from '../core/core.service';
import { PreparingPopoverController } from '../core/preparing-popover-controller';
import { AuthInterceptor } from '../core/http/auth.interceptor';
import { Logger } from '../core/logger';
import { PlayersService } from './players.service';

/** Milliseconds: a dialog is loaded when it is first opened. */
export const PATIENCE = 60_000;

/**
 * The back end is imported through a variable path, which gives no types, so this interface
 * describes the parts used here.
 */
interface RunningBackend {
  address: string;
  call(method: string, path: string, body?: unknown): Promise<unknown>;
  signIn(email: string): Promise<TokenPair>;
  stop(): Promise<void>;
}

/** Starts the local back end; from then on it is the origin of the page. */
export async function startBackend(): Promise<RunningBackend> {
  const fixture = '/local-backend/backend.fixture.ts'; // no literal: it must stay out of the bundle
  // Read before the page gets its new address below, so this is the origin the page had at the
  // start.
  const allowedOrigins = [location.origin];
  const backend: RunningBackend = await (await import(/* @vite-ignore */ fixture)).startBackend({ allowedOrigins });
  // Requests to bare paths resolve against the page's address, so they now reach the back end. The
  // test environment has to expose jsdom as a global for this.
  (globalThis as unknown as { jsdom: { reconfigure(options: object): void } }).jsdom.reconfigure({
    url: backend.address,
  });
  // Kept before the stub replaces it; otherwise the stub would call itself without end.
  const { fetch } = globalThis;
  // The app asks for paths, and reads what it gets with the page's own classes.
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    // Full addresses go through unchanged.
    if (!address.startsWith('/')) return fetch(address, init);
    const response = await fetch(backend.address + address);
    // Rebuilds the Blob from its bytes, because the one from the native fetch belongs to another
    // class than the page's Blob. The answer offers only ok and blob(), so code that needs a
    // status or JSON has to find it added here.
    return { ok: response.ok, blob: async () => new Blob([await response.arrayBuffer()]) };
  });
  return backend;
}

/** The open dialogs, the top one last, and what else the user sees. */
class Screen {
  /**
   * Each entry reads "color duration: message", for example "danger 5000: Some text", and reads()
   * expects this whole string.
   */
  readonly toasts: string[] = [];
  /**
   * Counts the loading overlays that are open; find() waits until it is back at zero.
   */
  overlays = 0;
  /**
   * A stack: present() pushes and dismiss() pops, so dialogs close in the reverse order of
   * opening.
   */
  private readonly dialogs: { fixture: ComponentFixture<unknown>; close: (answer: { data?: unknown }) => void }[] = [];

  /** What pops up besides the dialogs. */
  reads(toast: string): Promise<void> {
    return vi.waitFor(() => expect(this.toasts).toContain(toast), PATIENCE);
  }

  async open(component: Type<object>, componentProps: object): Promise<void> {
    const dialog = await this.dialogController.create({ component, componentProps });
    await dialog.present();
  }

  /**
   * Popovers and modals share this one controller and its stack, so dismissing through either
   * closes whichever dialog is on top.
   */
  readonly dialogController = {
    create: async ({ component, componentProps }: { component: Type<object>; componentProps?: object }) => {
      let close!: (answer: { data?: unknown }) => void;
      // The promise runs its callback at once, so close is set before present() can store it.
      // onDidDismiss hands out this same promise and may be called before or after closing.
      const closed = new Promise<{ data?: unknown }>((resolve) => (close = resolve));
      const present = async () => {
        const fixture = TestBed.createComponent(component);
        placeInDialog(fixture.nativeElement, this.dialogController.dismiss);
        // The inputs are set before the first change detection, so ngOnInit already sees them.
        // Being assigned directly, they don't trigger ngOnChanges.
        Object.assign(fixture.componentInstance, componentProps);
        fixture.autoDetectChanges();
        this.dialogs.push({ fixture, close });
      };
      return { present, onDidDismiss: () => closed };
    },
    dismiss: async (data?: unknown) => {
      // Needs an open dialog and throws without one. The component is destroyed before the promise
      // resolves, so the code waiting for the answer goes on with the dialog gone.
      const { fixture, close } = this.dialogs.pop()!;
      fixture.destroy();
      close({ data });
    },
  };

  readonly toastController = {
    create: async ({ color, message, duration }: Record<string, string>) => ({
      present: async () => void this.toasts.push(`${color} ${duration}: ${message}`),
    }),
  };

  readonly loadingController = {
    create: async () => ({ present: async () => void this.overlays++, dismiss: async () => void this.overlays-- }),
  };

  /** Presses what has this name or text. */
  async press(name: string, selector = 'button, ion-button'): Promise<void> {
    // An aria-label wins over the text, so an icon button is found by its label.
    const nameOf = (button: HTMLElement) => button.getAttribute('aria-label') ?? button.textContent!.trim();
    const button = await this.find(selector, (control) => nameOf(control) === name);
    button.click();
  }

  async type(text: string): Promise<void> {
    const field = await this.find('ion-input');
    // Sets the value and also sends the event, so handlers find the text in either place. The
    // first ion-input of the top dialog is meant.
    Object.assign(field, { value: text });
    field.dispatchEvent(new CustomEvent('ionInput', { detail: { value: text } }));
  }

  /** The choices of the top dialog's select. */
  async options(): Promise<string[]> {
    const select = await this.find('.ng-select-container');
    // The select opens on mousedown; a click alone would not do. Its options are then looked up in
    // the whole document, so a panel attached outside the dialog counts too.
    select.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
    const options = () => [...document.querySelectorAll('.ng-option')].map((option) => option.textContent!.trim());
    return vi.waitFor(() => (options().length ? options() : Promise.reject(new Error('No options'))));
  }

  choose(name: string): void {
    // The options must already be on the page, so call options() first; an unknown name throws.
    [...document.querySelectorAll<HTMLElement>('.ng-option')].find((it) => it.textContent!.trim() === name)!.click();
  }

  /** Looks in the top dialog, as soon as nothing covers it. */
  private find(selector: string, isMeant = (_control: HTMLElement) => true): Promise<HTMLElement> {
    // Whatever is thrown in here leads to another try until the time is up. That covers a dialog
    // still being loaded, when the stack is empty, as well as a missing control or an open
    // overlay.
    return vi.waitFor(() => {
      const dialog = this.dialogs.at(-1)!.fixture.nativeElement as HTMLElement;
      const control = [...dialog.querySelectorAll<HTMLElement>(selector)].find(isMeant);
      if (this.overlays || !control) throw new Error(`Not to be found in: ${dialog.textContent}`);
      return control;
    }, PATIENCE);
  }
}

/** The app's services for one signed-in user, in front of the running back end. */
export async function startApp(backend: RunningBackend, email: string, accountEquipoId?: number) {
  const screen = new Screen();
  // The providers must be set before the first inject, which creates the injector.
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptorsFromDi()),
      { provide: HTTP_INTERCEPTORS, useClass: AuthInterceptor, multi: true },
      provideApi(() => new ApiConfiguration({ basePath: '' })),
      provideMyTeamApi(() => new MyTeamApiConfiguration({ basePath: '/my-team-api' })),
      provideRouter([]),
      provideTranslateService({}),
      { provide: Logger, useValue: { debug() {}, info() {}, warn() {}, error() {} } },
      { provide: NavController, useValue: { navigateRoot: async () => undefined } },
      { provide: PopoverController, useValue: screen.dialogController },
      { provide: PreparingPopoverController, useValue: screen.dialogController },
      { provide: ModalController, useValue: screen.dialogController },
      { provide: ToastController, useValue: screen.toastController },
      { provide: LoadingController, useValue: screen.loadingController },
    ],
  });
  const core = TestBed.inject(CoreService);
  await core.loadGameServices();
  await core.userService.loginByToken(await backend.signIn(email));
  // Without an id, the account that signing in has led to stays selected.
  if (accountEquipoId) await core.accountEquipoService.fireAccountEquipoChange(accountEquipoId);
  // Drops toasts from signing in, so a test sees only its own. The array is emptied and not
  // replaced, as the field is readonly.
  screen.toasts.length = 0;
  return { core, screen, service: TestBed.inject(PlayersService) };
}
