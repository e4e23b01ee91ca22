/*
 * Builds the whole demo organization: users, two team accounts with their teams and players, and
 * then games, video, library and collections through the other demo modules. `createDemo` does the
 * slow asynchronous work first and writes all rows in one transaction afterwards, so a failure
 * leaves no half-filled database. The ids that the inserts return carry the links from one step to
 * the next, and each step relies on rows of earlier ones. The tables at the top are matched by
 * position: a team with its squad, and a squad with the line-up.
 */
import type { ClipCutter } from './clips/clip-cutter';
import type { Database } from './database';
import { createDemoGames } from './demo-games';
import { createDemoCollections, createDemoVideo } from './demo-clips';
import { createDemoLibrary, makeDemoClips } from './demo-library';
import type { ObjectStorage } from './object-storage';
import { allGrants } from './rights';
import { seasonNameAt } from './routes/accounts';
import { createDefaultGameSystems } from './routes/game-systems';
import { hashPassword } from './tokens';

/**
 * The first entry becomes the administrator, tracks the games and owns the collections, so it has
 * to stay first.
 */
const users = [
  { email: 'coach@albanord.example', firstName: 'Teresa', lastName: 'Campo' },
  { email: 'starter@albanord.example', firstName: 'Nil', lastName: 'Ferrer' },
  { email: 'guest@albanord.example', firstName: 'Greta', lastName: 'Lind' },
  { email: 'newcomer@albanord.example', firstName: 'Noa', lastName: 'Prat', validated: false },
  { email: 'blank@albanord.example', firstName: '', lastName: '' },
  { email: 'admin@velmora.example', firstName: 'Ada', lastName: 'Vidal', superAdmin: true },
];

/** Name and colour slot, each with the squad at its place. The last one has just been created: no players yet. */
const firstTeams = [
  ['Alba Nord', 'primary'],
  ['Costa Verde', 'tertiary'],
  ['Monte Olivo', 'quaternary'],
  ['Ría Alta', 'secondary'],
  ['San Adrián', 'quinary'],
];
/**
 * These take the squads at the same places as the first teams, so the first names and back numbers
 * repeat there; the surnames are shifted by the team's id.
 */
const juniorTeams = [
  ['Alba Nord Juniors', 'primary'],
  ['Costa Verde Juniors', 'tertiary'],
  ['Monte Olivo Juniors', 'quaternary'],
];

/**
 * Needs an entry for every colour slot that the teams above use, or the shield is drawn with the
 * fill 'undefined'.
 */
const SHIELD_COLORS: Record<string, string> = {
  primary: '#14bbff',
  secondary: '#2de6cd',
  tertiary: '#ecb22e',
  quaternary: '#e01e5a',
  quinary: '#0e375f',
};

/**
 * As many surnames as the line-up has slots, 19, so no surname appears twice within a team.
 */
const lastNames =
  'Soler Ferrer Belmonte Vidal Rius Nadal Costa Lara Ibáñez Prats Otero Puig Lago Serra Mas Font Campo Roca Duarte'.split(
    ' ',
  );

/** Position and status; a team can start a game as it stands. */
const lineUp = [
  ...['gk', 'lw', 'lb', 'cb', 'rb', 'rw', 'lp'].map((position) => [position, 'playing']),
  ...['gk', 'lw', 'lb', 'cb', 'rb', 'rw', 'lp'].map((position) => [position, 'bench']),
  ['cb', 'out'],
  ['gk', 'out'],
  ['head_coach', 'active'],
  ['second_coach', 'active'],
  ['coaching_staff_1', 'inactive'],
];

/** In the order of the line-up. Teams that meet share neither a first name nor a number; staff has none. */
const squads = [
  {
    backNumbers: [1, 7, 4, 9, 15, 11, 22, 12, 3, 5, 8, 17, 18, 19, 14, 16],
    names: 'Marta Lucía Ana Irene Noa Paula Berta Rocío Sara Elena Carla Laia Nerea Aina Julia Clara Teresa Núria Inés',
  },
  {
    backNumbers: [21, 10, 6, 13, 20, 23, 2, 61, 24, 25, 26, 27, 28, 29, 30, 31],
    names: 'Olga Vera Leire Sonia Dana Gala Celia Rita Emma Iria Nora Lidia Amaia Pilar Mara Zoe Raquel Silvia Daniela',
  },
  {
    backNumbers: [33, 2, 10, 20, 6, 24, 13, 99, 21, 23, 25, 28, 34, 40, 44, 66],
    names: 'Sofía Eva Alma Lola Luz Rosa Judit Diana Vega Ester Belén Sol Abril Dora Elsa Petra Carmen Alicia Gloria',
  },
  {
    backNumbers: [32, 13, 23, 6, 10, 2, 20, 71, 25, 26, 27, 35, 37, 42, 55, 88],
    names: 'Uxía Antía Xiana Iris Maite Ruth Lía Tania Laura Marga Paz Cora Ada Irma Joana Elisa Sabela Noelia Mónica',
  },
].map(({ backNumbers, names }) => ({ backNumbers, firstNames: names.split(' ') }));

/** Fills an empty data folder with an organization that makes every page worth looking at. */
export async function createDemo(
  db: Database,
  storage: ObjectStorage,
  cutter: ClipCutter,
  password: string,
): Promise<void> {
  // A single user is enough to leave the folder alone. This comes before the slow loading, so a
  // filled folder costs just one query.
  if (db.get('SELECT id FROM user LIMIT 1')) return;
  // Awaited before the transaction starts: better-sqlite3 commits as soon as the callback returns,
  // so nothing in there may wait.
  const [Consumers, clips] = await Promise.all([loadConsumers(), makeDemoClips()]);
  db.transaction(() => {
    // Hashed once; every demo user gets the same password.
    const passwordHash = hashPassword(password);
    // The fields of `user` come after the defaults, so `validated: false` wins over the true
    // before it. Only the first id is kept.
    const [coachId] = users.map((user) =>
      db.insert('user', { validated: true, country: 'ES', city: 'Alba', ...user, passwordHash }),
    );
    const accountId = db.insert('account', { name: 'Alba Nord', administratorId: coachId });
    const season = seasonNameAt(new Date());

    const firstTeam = createTeamAccount(db, accountId, 'First team', firstTeams);
    // Membership goes by e-mail address, not by user id. The guest and the newcomer belong to no
    // team account.
    db.insert('member', { accountEquipoId: firstTeam, userEmail: 'starter@albanord.example', grants: ['create_game'] });
    db.insert('member', { accountEquipoId: firstTeam, userEmail: 'blank@albanord.example', grants: ['view_game'] });
    db.insert('member', { accountEquipoId: firstTeam, userEmail: 'admin@velmora.example', grants: ['view_game'] });
    const seasonId = db.insert('season', { accountEquipoId: firstTeam, seasonName: season, isCurrent: true });
    // Has to come before the games, which read the game systems of the account while they are
    // played.
    createDefaultGameSystems(db, firstTeam);
    const consumers = new Consumers();
    createDemoGames(db, consumers, firstTeam, seasonId, coachId);
    db.update('accountEquipo', firstTeam, { gameSystemEnabled: true });
    // This and the next two steps look for played games, so they must follow `createDemoGames`.
    createDemoVideo(db, storage, cutter, firstTeam);
    createDemoLibrary(db, storage, firstTeam, clips);
    createDemoCollections(db, firstTeam, coachId);

    const juniors = createTeamAccount(db, accountId, 'Juniors', juniorTeams);
    // Unlike the season of the first team, this one isn't marked as current.
    const juniorSeasonId = db.insert('season', { accountEquipoId: juniors, seasonName: season });
    createDemoGames(db, consumers, juniors, juniorSeasonId, coachId, 'LITE_MODE');
  });
}

/** Only a new data folder needs the app's statistics, which take a while to load; reading source maps is half of it. */
async function loadConsumers() {
  // The setting holds for the whole process, so it is remembered and put back, even when the
  // import fails.
  const { sourceMapsEnabled } = process;
  process.setSourceMapsEnabled(false);
  try {
    // The `await` belongs inside the `try`: without it, the setting would be back before the
    // modules have loaded.
    return (await import('../src/app/stats-consumers/consumers.fixture')).Consumers;
  } finally {
    process.setSourceMapsEnabled(sourceMapsEnabled);
  }
}

function createTeamAccount(db: Database, accountId: number, name: string, teams: string[][]): number {
  const accountEquipoId = db.insert('accountEquipo', { accountId, name });
  // The coach gets every grant in both accounts, as this runs for each of them.
  db.insert('member', { accountEquipoId, userEmail: 'coach@albanord.example', grants: allGrants });
  for (const [index, [teamName, primaryColor]] of teams.entries()) {
    const place = { country: 'ES', division: 'div1', gender: 'female' };
    // The second colour always differs from the first: 'primary' is paired with 'secondary', all
    // others with 'primary'.
    const colors = { primaryColor, secondaryColor: primaryColor === 'primary' ? 'secondary' : 'primary' };
    const shieldUrl = shield(teamName, primaryColor);
    const teamId = db.insert('team', { accountEquipoId, name: teamName, ...place, ...colors, shieldUrl });
    // There are four squads, so the fifth of the first teams stays without players.
    if (squads[index]) createPlayers(db, teamId, squads[index]);
  }
  return accountEquipoId;
}

/** The initials of a team on its colour. */
function shield(teamName: string, colorSlot: string): string {
  // Takes the first two capitals that begin a word: 'Alba Nord Juniors' gives 'AN', the same as
  // 'Alba Nord'. A name without such a capital would throw here.
  const initials = teamName
    .match(/\b\p{Lu}/gu)!
    .slice(0, 2)
    .join('');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 80 80">
    <path d="M0 0h80v80H0z" fill="${SHIELD_COLORS[colorSlot]}"/>
    <text x="40" y="50" fill="#fff" font-family="Montserrat, sans-serif" font-size="28" font-weight="800"
      text-anchor="middle">${initials}</text></svg>`;
  // Encoding is needed because a bare `#`, as in the colours, would end the data and start a
  // fragment.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

function createPlayers(db: Database, teamId: number, { backNumbers, firstNames }: (typeof squads)[number]): void {
  lineUp.forEach(([position, status], slot) => {
    // Each team starts four surnames further on. With id 1, slot 0 gets the surname at index 0;
    // with id 2, slot 0 gets index 4, and slot 16 wraps around to (16 + 4) % 19 = 1.
    const name = `${firstNames[slot]} ${lastNames[(slot + 4 * (teamId - 1)) % lastNames.length]}`;
    // A squad has 16 numbers for its 16 players; the three staff slots after them find none and
    // get 0.
    db.insert('player', { teamId, slot, backNumber: backNumbers[slot] ?? 0, name, position, status });
  });
}
