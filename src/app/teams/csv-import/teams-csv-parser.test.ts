/*
 * Feeds small texts to `TeamsCsvParser` and compares the errors and teams it returns. `parse` runs
 * a whole import and `squad` writes the player lines, so a case states just what matters to it.
 * Together the cases cover the line-up, repeated team lines, both separators and the wording of
 * the errors.
 */
import type { Logger } from '../../core/logger';
import { TeamsCsvParser } from './teams-csv-parser';

/**
 * The parser calls nothing but `debug`; the cast hides that the other methods are absent.
 */
const logger = { debug() {} } as unknown as Logger;

function parse(text: string) {
  const parser = new TeamsCsvParser(logger);
  parser.parseInput(text);
  return { errors: parser.getErrors(), teams: parser.getParsedTeams() };
}

/** One player a letter: "g" for a goalkeeper, anything else for a left wing. */
const squad = (team: string, letters: string) =>
  [...letters].map((letter, index) => `,${team},P${index},${letter === 'g' ? 'gk' : 'lw'},${index}`).join('\n');

describe('TeamsCsvParser', () => {
  // The last column holds the first letters of playing, bench and out. In the first row, with 17
  // players, the second goalkeeper sits on the bench, the field players at indexes 2 to 7 start,
  // indexes 8 to 15 fill the bench and index 16 is out.
  it.each([
    ['a goalkeeper who isn’t the first waits', 'gg' + 'f'.repeat(15), 'pb' + 'pppppp' + 'b'.repeat(8) + 'o'],
    ['late goalkeepers', 'f'.repeat(8) + 'gg' + 'f'.repeat(8), 'ppppppbb' + 'pb' + 'bbbbbb' + 'oo'],
  ])('gives every player a status: %s', (_, letters, statuses) => {
    const { errors, teams } = parse(`#! TEAMS !#\n,A,ES,Other,Male\n#! PLAYERS !#\n${squad('A', letters)}`);
    expect(errors).toEqual([]);
    expect(teams[0].players.map(({ status }) => status[0]).join('')).toBe(statuses);
  });

  it('reads teams in the order of their names’ first lines, with the values of the last', () => {
    // Zeta's second line replaces its values but keeps its place ahead of 2010. A plain object in
    // place of the parser's map would list the number-like key "2010" first.
    const text = [
      ',ignored before the first marker',
      '#! PLAYERS !# and the rest of the line',
      '#! TEAMS !#,,,',
      'x,Zeta,es,Division 1,Male,more,fields',
      ',2010,ES,Other,Female',
      ',,,',
      ',Zeta,pt,Division 2,Female',
      '#! PLAYERS !#',
      squad('Zeta', 'gffffff'),
      squad('2010', 'gffffff'),
      ',2010,Last,lp, 7a,',
    ];
    const { errors, teams } = parse(text.join('\r\n'));
    expect(errors).toEqual([]);
    // `Object.values` follows the order in which `readTeam` writes the fields, so reordering them
    // there breaks this expectation.
    expect(teams.map(({ players, ...team }) => [...Object.values(team), players.length])).toEqual([
      ['Zeta', 'Female', 'Division 2', 'pt', 7],
      ['2010', 'Female', 'Other', 'es', 8],
    ]);
    expect(teams[1].players[0].backNumber).toBeNull(); // 0 in the file
    // `parseInt` skips the blank and stops at the letter, so " 7a" is read as 7.
    expect(teams[1].players.at(-1)).toEqual({ name: 'Last', backNumber: 7, position: 'lp', status: 'bench' });
  });

  it('reads what spreadsheet programs write in Spain and France', () => {
    const text = `#! TEAMS !#,\n,A,ES,Other,Male\n,,,,\n#! PLAYERS !#,\n${squad('A', 'gffffff')}`;
    const { errors, teams } = parse(text.replaceAll(',', ';'));
    expect(errors).toEqual([]);
    expect(teams).toEqual(parse(text).teams);
  });

  // Line numbers count from 0, so 1 is the line after the marker. A team line with an error adds
  // no team, which is why the first two cases bring no complaints about the squad.
  it.each([
    [
      '#! TEAMS !#\n,A',
      [
        'Line 1: Team  country is not valid',
        'Line 1: Team  division is not valid',
        'Line 1: Team  gender is not valid',
      ],
    ],
    [
      '#! TEAMS !#\n,,ESP,division 1,male',
      [
        'Line 1: Team should have a name',
        'Line 1: Team ESP country is not valid',
        'Line 1: Team division 1 division is not valid',
        'Line 1: Team male gender is not valid',
      ],
    ],
    [
      '#! PLAYERS !#\n #,A,,LW,seven',
      [
        'Line 1: Player team A should be defined',
        'Line 1: Player should have a name',
        'Line 1: Player LW position is not valid',
        'Line 1: Player "seven" number is not a number',
      ],
    ],
    [
      '#! TEAMS !#\n,A,ES,Other,Male',
      [
        'Line -1: Team A, at least 6 non goalkeeper players are required',
        'Line -1: Team A, at least 1 goalkeeper players are required',
      ],
    ],
    ['# nothing but a comment', []],
  ])('names what is wrong: %#', (text, errors) => {
    expect(parse(text).errors).toEqual(errors);
  });
});
