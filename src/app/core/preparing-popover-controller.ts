import {
  ApplicationRef,
  type ComponentRef,
  createComponent,
  EnvironmentInjector,
  inject,
  Injectable,
  type Type,
} from '@angular/core';
import type { PopoverOptions } from '@ionic/angular';
import { PopoverController } from '@ionic/angular/popover-controller';

interface PreparedPopover {
  popover: HTMLIonPopoverElement;
  contents: ComponentRef<unknown>;
}

/** Can build a popover out of sight while nobody waits: the tap that opens it then only has to show it. */
@Injectable({ providedIn: 'root' })
export class PreparingPopoverController extends PopoverController {
  private readonly appRef = inject(ApplicationRef);
  private readonly rootInjector = inject(EnvironmentInjector);
  private readonly prepared = new Map<unknown, Promise<PreparedPopover | undefined>>();

  /** For the next `create` with this component, whose own options and inputs then hold. */
  prepare(options: PopoverOptions): void {
    const { component } = options;
    if (this.prepared.has(component)) return;
    this.prepared.set(
      component,
      this.build(options).catch(() => undefined),
    );
  }

  override async create(options: PopoverOptions): Promise<HTMLIonPopoverElement> {
    const { component, componentProps, ...rest } = options;
    const building = this.prepared.get(component);
    this.prepared.delete(component);
    const prepared = await building;
    if (!prepared) return super.create(options);
    const { popover, contents } = prepared;
    this.appRef.attachView(contents.hostView);
    update(contents, componentProps);
    return Object.assign(popover, rest);
  }

  /** When the page is left that they were built for. */
  async dropPrepared(): Promise<void> {
    const all = [...this.prepared.values()];
    this.prepared.clear();
    for (const prepared of await Promise.all(all)) {
      prepared?.contents.destroy();
      prepared?.popover.remove();
    }
  }

  private async build(options: PopoverOptions): Promise<PreparedPopover> {
    const popover = await super.create(options);
    const contents = createComponent(options.component as Type<unknown>, { environmentInjector: this.rootInjector });
    update(contents, options.componentProps);
    const host: HTMLElement = contents.location.nativeElement;
    host.classList.add('popover-viewport');
    popover.append(host);
    // Otherwise it would build its contents when it shows.
    popover.delegate = { attachViewToDom: async () => host, removeViewFromDom: async () => contents.destroy() };
    return { popover, contents };
  }
}

function update(contents: ComponentRef<unknown>, inputs: object = {}): void {
  for (const [name, value] of Object.entries(inputs)) contents.setInput(name, value);
  contents.changeDetectorRef.detectChanges();
}
