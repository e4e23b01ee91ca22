/** Spreads scores so that the best player gets `scale`; nobody gets anything when no score is above 0. */
export function calculateAlignedScores(scores: readonly number[], scale: number): number[] {
  const best = Math.max(...scores);
  return scores.map((score) => calculateAlignedScore(score, scale, best));
}

/** A score on a scale from 0 to `scale`, where the best score gets `scale`. */
export function calculateAlignedScore(score: number, scale: number, best: number): number {
  if (best <= 0) return 0;
  const percentOfBest = (score / best) * 100;
  return Math.round((percentOfBest / 100) * scale * 10) / 10;
}
