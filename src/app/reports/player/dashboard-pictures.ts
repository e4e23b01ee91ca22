import { svgMarkup } from '../pdf-image-helpers';
import type { DashboardPictures } from './player-report.model';

/** Copies what a player's dashboard has drawn. */
export function copyDashboardPictures(page: ParentNode): DashboardPictures {
  return {
    shooting: drawingsIn(page, 'ind-plshooting'),
    goalkeeperShooting: drawingsIn(page, 'ind-plshooting-gk'),
    goalsAndFailedShots: chartIn(page, 'ind-doughnut1_pdf'),
    goalsPerPhase: chartIn(page, 'ind-doughnut2_pdf'),
  };
}

/** Several views bear the same id, one for each place of the court: looking it up would find the first alone. */
const drawingsIn = (page: ParentNode, id: string): string[] =>
  [...page.querySelectorAll<SVGSVGElement>(`[id="${id}"] svg`)].map(svgMarkup);

function chartIn(page: ParentNode, id: string): string | undefined {
  const canvas = page.querySelector<HTMLCanvasElement>(`#${id} canvas, canvas#${id}`);
  return canvas?.width && canvas.height ? canvas.toDataURL('image/png') : undefined;
}
