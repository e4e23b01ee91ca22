import { ElementRef, inject, type Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import type { AlertController, ModalController, ModalOptions, PopoverController, PopoverOptions } from '@ionic/angular';
import { filter } from 'rxjs';
import type { VideoPosition } from '../game-engine/ui-event.model';
import type {
  BenchSuspensionPopoverInputs,
  DoubleEventPopoverInputs,
  EmptyGoalPopoverInputs,
  EndOfSuspensionPopoverInputs,
  GoalkeeperSubstitutePopoverInputs,
  GoalPopoverInputs,
  LastEventVideoInputs,
  SubstitutePopoverInputs,
} from '../tracking/popovers/popover-inputs.model';
import type { ClipModal } from './clip-search.model';
import type { ConfirmPopoverInputs } from './confirm-popover/confirm-popover.component';
import type { UploadedImage } from './image-upload/add-image.component';

/** Fetches a dialog when it is first opened, so that neither its code nor its neighbours' load with the page. */
export type DialogLoader<Inputs = unknown> = () => Promise<Type<Inputs>>;

/** Dialogs that other subsystems and services open too, with the inputs that they get. */
export interface Dialogs {
  scoutingFolders: DialogLoader;
  goal: DialogLoader<GoalPopoverInputs>;
  doubleEvent: DialogLoader<DoubleEventPopoverInputs>;
  liteDoubleEvent: DialogLoader<DoubleEventPopoverInputs>;
  gameSystem: DialogLoader<VideoPosition>;
  goalkeeperSubstitute: DialogLoader<GoalkeeperSubstitutePopoverInputs>;
  substitute: DialogLoader<SubstitutePopoverInputs>;
  lastEventVideo: DialogLoader<LastEventVideoInputs>;
  /** Closes with the marker of the team that starts the game. */
  startingTeam: DialogLoader;
  benchSuspension: DialogLoader<BenchSuspensionPopoverInputs>;
  emptyGoal: DialogLoader<EmptyGoalPopoverInputs>;
  endOfSuspension: DialogLoader<EndOfSuspensionPopoverInputs>;
  confirm: DialogLoader<ConfirmPopoverInputs>;
  /** Opened by its own `OnSearch`. */
  clips: () => Promise<ClipModal>;
}

/**
 * The tracking pages bring theirs along, because a game goes on without a network. Until then those are absent, and nobody
 * asks for them.
 */
export const dialogs: Partial<Dialogs> = {
  clips: async () => (await import('../scouting/clips/video-modal.component')).VideoModalComponent,
  confirm: async () => (await import('./confirm-popover/confirm-popover.component')).ConfirmPopoverComponent,
  scoutingFolders: async () =>
    (await import('../scouting/collections/scouting-folder-popover.component')).ScoutingFolderPopoverComponent,
};

/** The clips behind a count. Their window loads at the first tap. */
export async function openClips(...search: Parameters<ClipModal['OnSearch']>): Promise<void> {
  (await dialogs.clips?.())?.OnSearch(...search);
}

/** How a dialog was closed. Empty after a tap beside it. */
export interface DialogAnswer<Data> {
  data?: Data;
  role?: string;
}

type DialogOptions = PopoverOptions & ModalOptions;

const opening = new Set<unknown>();

/** Until it is in sight, taps still reach what it will cover. */
export function isDialogOpening(): boolean {
  return opening.size > 0;
}

/** Ends once the dialog is in sight. The second tap of a double tap shows no other one, and gets an empty answer. */
export async function showDialog<Data>(
  controller: PopoverController | ModalController,
  options: DialogOptions,
  onClosed: (answer: DialogAnswer<Data>) => void = () => undefined,
): Promise<void> {
  const { component } = options;
  if (opening.has(component)) return onClosed({});
  opening.add(component);
  try {
    const dialog = await controller.create(options);
    void dialog.onDidDismiss<Data>().then(onClosed);
    await dialog.present();
  } finally {
    opening.delete(component);
  }
}

/** Resolves with what the dialog returns once it is closed. */
export async function openDialog<Result>(
  controller: PopoverController | ModalController,
  load: DialogLoader | undefined,
  options: Omit<DialogOptions, 'component'>,
): Promise<Result | undefined> {
  if (!load) return undefined;
  const component = await load();
  return new Promise((resolve, reject) => {
    showDialog<Result>(controller, { ...options, component }, ({ data }) => resolve(data)).catch(reject);
  });
}

/**
 * For the component of a dialog that opens others: by this it closes itself. The controllers would close whichever is on
 * top, also one that is just fading away, and the tap would be lost.
 */
export function ownDialog(): {
  dismiss(...answer: [data?: unknown, role?: string]): Promise<void>;
  /** A tap beside it doesn't close it for as long as it is held. */
  hold(isHeld: boolean): void;
} {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const own = () => host.closest<HTMLIonModalElement | HTMLIonPopoverElement>('ion-modal, ion-popover');
  return {
    async dismiss(...answer) {
      await own()?.dismiss(...answer);
    },
    hold(isHeld) {
      const dialog = own();
      if (dialog) dialog.backdropDismiss = !isHeld;
    },
  };
}

/** For a page that is left: its dialogs go too, also when the back end's refusal or the browser's back button leads away. */
export async function closeDialogs(
  controller: Pick<PopoverController | ModalController | AlertController, 'getTop'>,
): Promise<void> {
  const dialog = await controller.getTop();
  if (await dialog?.dismiss()) await closeDialogs(controller);
}

/** For the constructor of a page inside another one, which isn't always told when it is left. */
export function closeDialogsOnLeave(controllers: { modalCtrl: ModalController; popoverCtrl: PopoverController }): void {
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationStart),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      void closeDialogs(controllers.modalCtrl);
      void closeDialogs(controllers.popoverCtrl);
    });
}

/** Lets the user pick, crop and upload a picture. Resolves with its address, with nothing when the user cancels. */
export async function askForPicture(modalCtrl: ModalController): Promise<string | undefined> {
  const load = async () => (await import('./image-upload/add-image.component')).AddImageComponent;
  const images = await openDialog<UploadedImage[]>(modalCtrl, load, { backdropDismiss: false });
  return images?.[0]?.url;
}
