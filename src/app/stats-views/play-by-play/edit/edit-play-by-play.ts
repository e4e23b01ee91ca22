/*
 * Opens the edit form in a dialog and hands back its result. The form is imported as a type only
 * and loaded on first use, which keeps its code out of the initial bundle.
 */
import type { ModalController } from '@ionic/angular';
import { type DialogLoader, openDialog } from '../../../core/openers';
import type { PlayByPlayRecord } from '../../../stats-library';
import type { EditableField } from './edit-fields';
import type { PlayByPlayEditComponent } from './play-by-play-edit.component';

const loadForm: DialogLoader<PlayByPlayEditComponent> = async () =>
  (await import('./play-by-play-edit.component')).PlayByPlayEditComponent;

/** Lets the user correct a copy of the record. Resolves with the copy, with nothing after "Cancel". */
export async function editPlayByPlay<Entry extends PlayByPlayRecord>(
  modalCtrl: ModalController,
  pbpEntry: Entry,
  readonlyFields: readonly EditableField[] = [],
): Promise<Entry | undefined> {
  // Without backdrop dismissal, a tap beside the dialog can't discard the corrections.
  const edited = await openDialog<Entry>(modalCtrl, loadForm, {
    backdropDismiss: false,
    cssClass: 'play-by-play-edit',
    componentProps: { pbpEntry, readonlyFields },
  });
  // The form closes with null on "Cancel"; callers get undefined instead.
  return edited ?? undefined;
}
