import { inject } from '@angular/core';
import type { CompleteSelection, TargetSelection } from '../../core/clip-search.model';
import { Logger } from '../../core/logger';
import { trackChoices } from '../../stats-data/newest-choice';

/**
 * The figures that a form's selection shows. New ones replace the former all at once, with the selection that their
 * clips are searched for. After a failure there are none, as before the first choice.
 */
export class FigureReader<Figures, Target extends TargetSelection = CompleteSelection> {
  private readonly beginChoice = trackChoices();
  private readonly logger = inject(Logger);

  figures?: Figures;
  isLoading = false;

  constructor(private readonly read: (target: Target) => Promise<Figures | undefined>) {}

  async show(target: Target): Promise<void> {
    const isNewest = this.beginChoice();
    this.isLoading = true;
    const figures = await this.read({ ...target }).catch((error: unknown) => {
      this.logger.error('The figures of a selection could not be shown', error);
      return undefined;
    });
    if (!isNewest()) return;
    this.figures = figures;
    this.isLoading = false;
  }

  /** Also those under way. */
  drop(): void {
    this.beginChoice();
    this.figures = undefined;
    this.isLoading = false;
  }
}
