/*
 * Checks that scores are added up by game, that minutes turn into clock text, and that a CSV
 * record keeps its values apart.
 */
import type { GamePlayerScoreRow } from '../../stats-data/dashboard-stats-mapper';
import { toScoreDevelopment } from './score-development';
import { timeStringFormatter, toGameCsvRecord } from './score-tables';

/**
 * Mixes text and numbers as scores, so the sums must convert them. The cast stands for the fields
 * left out.
 */
const row = (gameId: number, gameDesc: string, playerScore: string | 0) =>
  ({ gameId, gameDesc, playerScore, scorePos: '1.0', scoreNeg: 0 }) as GamePlayerScoreRow;

it('adds up each game, also when the same teams meet twice a day', () => {
  // Game 2 comes twice and gives 3.0 + 1.5 = 4.5; game 3 has the same title but stays an entry of
  // its own.
  const rows = [
    row(1, 'Jan 5, 2024 - Costa vs Alba', '2.5'),
    row(2, 'Jan 12, 2024 - Alba vs Bosc', '3.0'),
    row(3, 'Jan 12, 2024 - Alba vs Bosc', '4.0'),
    row(2, 'Jan 12, 2024 - Alba vs Bosc', '1.5'),
  ];
  expect(toScoreDevelopment(rows, false)).toEqual([
    { game: 'Jan 5, 2024 - Costa vs Alba', score: 2.5, scorePos: 1, scoreNeg: 0 },
    { game: 'Jan 12, 2024 - Alba vs Bosc', score: 4.5, scorePos: 2, scoreNeg: 0 },
    { game: 'Jan 12, 2024 - Alba vs Bosc', score: 4, scorePos: 1, scoreNeg: 0 },
  ]);
  expect(toScoreDevelopment(rows, true)[0].game).toBe('05/01/24 - Cos vs Alb');
});

it.each([
  ['12.5', '12:30'],
  [2.3, '02:18'],
  ['0.1', '00:06'],
  ['125.0', '125:00'],
])('writes %s minutes as %s', (minutes, text) => expect(timeStringFormatter(minutes)).toBe(text));

it('keeps the values of a file in their columns', () => {
  // A comma in the name leads to quotes, the one in the date is dropped.
  const game = { ...row(7, 'Jan 12, 2024 - A vs B', 0), playerName: 'Costa, Ana', timePlayed: '31.5' };
  expect(toGameCsvRecord(game)).toMatchObject({
    ...{ gameDesc: 'Jan 12 2024 - A vs B', playerName: '"Costa, Ana"', gameId: '', timePlayed: '31:30' },
  });
});
