import type { TrackerDto } from '../../api/model/game.model';
import type { CoreService } from '../../core/core.service';

/** Lets the user tick who may track a game. Resolves with nothing when he doesn't confirm. */
export async function pickTrackers(
  { modalCtrl, trans }: CoreService,
  trackers: readonly TrackerDto[],
  chosenIds: readonly number[],
): Promise<TrackerDto[] | undefined> {
  const { ListPickerModalComponent } = await import('../../core/widgets/list-picker/list-picker-modal.component');
  return ListPickerModalComponent.Open<TrackerDto>(modalCtrl, {
    label: trans.instant('Select trackers'),
    items: trackers,
    chosen: trackers.filter(({ id }) => chosenIds.includes(id)),
    multiple: true,
    hasSearch: true,
    hasSelectButtons: true,
    textOf: ({ name, email }) => (name ? `${name} - ${email}` : email),
  });
}
