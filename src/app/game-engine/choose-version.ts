import type { GameHeadDto, StoredGameDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { dialogs, openDialog } from '../core/openers';

const TRACKED_ELSEWHERE = 'This game has meanwhile been tracked elsewhere, too. Keep your version?';
const VERSIONS = 'Yours has {{own}}, the other one {{other}}. The one that you do not keep is lost.';

type Score = Pick<GameHeadDto, 'goalsHome' | 'goalsVisitor'>;

/** For a video game that was saved elsewhere, too: either version may be the newer one, or only a part of the other. */
export async function isOwnVersionKept(core: CoreService, own: Score, other: StoredGameDto): Promise<boolean> {
  const versions = core.trans.instant(VERSIONS, { own: scoreText(own), other: scoreText(other) });
  const answer = await askYesOrNo(core, TRACKED_ELSEWHERE, `${other.home} - ${other.visitor}. ${versions}`);
  if (answer === undefined) throw new Error('The question was taken away');
  return answer;
}

export function askYesOrNo({ popoverCtrl, trans }: CoreService, title: string, text: string) {
  const componentProps = { title: trans.instant(title), text, noAndYesButtons: true };
  // It may come up while somebody types in a form: no key must answer it.
  const options = { cssClass: 'confirm-popover', backdropDismiss: false, focusTrap: false, componentProps };
  return openDialog<boolean>(popoverCtrl, dialogs.confirm, options);
}

function scoreText({ goalsHome, goalsVisitor }: Score): string {
  return `${goalsHome}:${goalsVisitor}`;
}
