import { Injectable } from '@angular/core';

/** What the desktop shell's preload script puts on the page. */
interface DesktopShellWindow {
  process?: { type?: string; platform?: string; arch?: string; env?: Record<string, string | undefined> };
  shellChannel?: DesktopShellChannel;
}

interface DesktopShellChannel {
  send(message: 'new-version', installerAddress: string): void;
  send(message: 'reload'): void;
}

const USER_AGENT_WORD = 'velmora-desktop-app';

/** Tells whether the app runs inside the desktop shell, and holds the channel to it. */
@Injectable({ providedIn: 'root' })
export class DesktopShellService {
  private readonly window = window as unknown as DesktopShellWindow;
  private readonly process = this.isDesktopShell ? this.window.process : undefined;

  readonly shellChannel = this.isDesktopShell ? this.window.shellChannel : undefined;
  readonly platform = this.process?.platform;
  readonly architecture = this.process?.arch;
  readonly runtimeVersion = this.process?.env?.['vel-runtime-version'] ?? '';

  get isDesktopShell(): boolean {
    return !!this.window.process?.type && navigator.userAgent.includes(USER_AGENT_WORD);
  }
}
