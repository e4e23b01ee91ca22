/*
 * Fills the library of a team with folders, clips, a report and players. The clips are made first
 * and on their own, because that is asynchronous; `createDemoLibrary` then works without waiting
 * and can run inside a transaction. It names the files after events of the latest played game, so
 * the games must have been stored before. The report is a PDF that is put together by hand.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PlayByPlayDto } from '../src/app/api/model/game.model';
import { formatMinutesSeconds } from '../src/app/stats-library/time-text';
import type { Database } from './database';
import { readPlayByPlay } from './games/game-store';
import { type ObjectStorage, randomName } from './object-storage';
import { makeVideo } from './video.fixture';

const players = [
  ['Marta', 'Soler', 'GK (goalkeeper)', '2004-03-02'],
  ['Lucía', 'Ferrer', 'LW (leftwing)', '2003-11-17'],
  ['Ana', 'Belmonte', 'LB (leftback)', '2001-06-29'],
  ['Irene', 'Vidal', 'CB (centerback)', '1999-01-12'],
  ['Noa', 'Rius', 'RB (rightback)', '2002-09-08'],
  ['Paula', 'Nadal', 'RW (rightwing)', '2005-04-21'],
  ['Berta', 'Costa', 'LP (lineplayer)', null],
];

interface Game {
  id: number;
  date: string;
  home: string;
  visitor: string;
  goalsHome: number;
  goalsVisitor: number;
}

/** Short ones, so that the next one follows soon. */
export function makeDemoClips(): Promise<Uint8Array[]> {
  const court = { data: readFileSync(join(import.meta.dirname, 'demo-court.vp9')), width: 320, height: 180 };
  // The videos are made side by side, but `Promise.all` returns them in the order of their lengths
  // here.
  return Promise.all([3, 4, 5, 4].map((seconds) => makeVideo(seconds, court)));
}

/** The library of a team that is about to talk over its last game. */
export function createDemoLibrary(
  db: Database,
  storage: ObjectStorage,
  accountEquipoId: number,
  clips: Uint8Array[],
): void {
  // Without a parent, `insert` leaves the undefined `parentId` out, and the column keeps its
  // default.
  const addFolder = (name: string, parentId?: number) => db.insert('myTeamFolder', { accountEquipoId, name, parentId });
  // The content lies in the storage under a random name; the readable name is only in the row, so
  // two files may share it.
  const addFile = (folderId: number, name: string, type: 'Video' | 'Document', content: Uint8Array) => {
    const fileName = randomName();
    writeFileSync(storage.pathOf(fileName), content);
    storage.add(fileName, type === 'Video' ? 'video/mp4' : 'application/pdf');
    db.insert('myTeamFile', { folderId, name, type, fileName });
  };

  const meeting = addFolder('Team meeting');
  const attack = addFolder('Attack', meeting);
  const fastBreaks = addFolder('Fast breaks', attack);
  const reports = addFolder('Reports');
  addFolder('Goalkeepers');

  // The latest game comes first, and `get` takes the first row. With no played game, `game.id`
  // below throws.
  const game = db.get<Game>(
    `SELECT * FROM game WHERE accountEquipoId = ? AND gameStatus = 'ended' ORDER BY date DESC`,
    accountEquipoId,
  )!;
  const events = readPlayByPlay(db, game.id, `event IN ('GOAL', 'SAVE')`);
  for (const folderId of [meeting, fastBreaks]) {
    // Each clip is stored once per folder, under the name of the next event. Four clips in two
    // folders use up eight events; with fewer goals and saves, `clipName` would get undefined and
    // throw.
    for (const clip of clips) addFile(folderId, clipName(game, events.shift()!), 'Video', clip);
  }
  addFile(reports, `${game.home} vs ${game.visitor}-statistics.pdf`, 'Document', reportOf(game));

  // The ids come back in the order of `players`, so the second one belongs to the second entry.
  const [, lucia] = players.map(([firstName, lastName, position, dateOfBirth]) =>
    db.insert('myTeamPlayer', {
      accountEquipoId,
      firstName,
      lastName,
      email: `${firstName}@albanord.example`.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase(),
      position,
      dateOfBirth,
    }),
  );
  db.insert('myTeamAccess', { folderId: attack, playerId: lucia });
}

/**
 * The replacement covers the whole name and is meant for values such as 'FAST_BREAK', which
 * becomes 'FAST BREAK'.
 */
function clipName({ home, visitor, date }: Game, record: PlayByPlayDto): string {
  const { halftime, secondsSinceStartOfGame: seconds, event, phase } = record;
  const time = formatMinutesSeconds(seconds);
  return `${home} VS ${visitor} / ${date.slice(0, 10)} - ${halftime} ${time} / ${event} / ${phase}`.replaceAll(
    '_',
    ' ',
  );
}

/** One page with the result in large letters. */
function reportOf({ home, visitor, goalsHome, goalsVisitor, date }: Game): Buffer {
  const lines = [`${home} - ${visitor}`, `${goalsHome} : ${goalsVisitor}`, date.slice(0, 10)];
  // Starts at 60, 740 and moves down 48 after each line, so the three lines stand at 740, 692 and
  // 644.
  const text = `BT /F 32 Tf 48 TL 60 740 Td ${lines.map((line) => `(${line}) Tj T*`).join(' ')} ET`;
  // An object's number is its place in this list, counted from 1. References such as `4 0 R` rely
  // on it, so a new object belongs at the end.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${text.length}>>stream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica-Bold/Encoding/WinAnsiEncoding>>',
  ];
  let pdf = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    // Counts characters, which equals bytes only because the file is written as latin1. The header
    // has 9, so the first object starts at 9 and, being 43 long, the second at 52. Each entry of
    // the table must be exactly 20 bytes, hence the space before the line break.
    const offset = pdf.length;
    pdf += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  // One more than the objects, for the free entry 0 that opens the table.
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}trailer<</Size ${size}/Root 1 0 R>>\n`;
  // `pdf` doesn't contain the table yet, so its length is the place where the table starts.
  return Buffer.from(`${pdf}${table}startxref\n${pdf.length}\n%%EOF`, 'latin1');
}
