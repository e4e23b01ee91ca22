// npm run embed: the addresses by which a website can show the dashboards of teams in a frame, to everybody.
import Sqlite from 'better-sqlite3';
import { join } from 'node:path';
import { readSettings } from './settings';

/**
 * A team appears once for each account and mode in which it has an ended game, at home or away:
 * five ended games in one mode give one row, games in both modes give two. Deleted games, teams
 * and accounts drop out.
 */
const SHOWN = `
  SELECT DISTINCT team.name, team.id AS tid, accountEquipo.id AS aid, embedToken AS token, gameType AS mode
  FROM game
    JOIN team ON team.id IN (homeId, visitorId)
    JOIN accountEquipo ON accountEquipo.id = game.accountEquipoId
  WHERE gameStatus = 'ended' AND NOT (game.deleted OR team.deleted OR accountEquipo.deleted)
  ORDER BY aid, team.name, mode`;

interface Shown {
  name: string;
  tid: number;
  aid: number;
  token: string;
  mode: string;
}

const { dataFolder, host, port } = readSettings(process.env);
try {
  // Opened read-only, a missing database isn't created but throws, which leads to the hint below.
  const database = new Sqlite(join(dataFolder, 'velmora.sqlite'), { readonly: true });
  for (const { name, tid, aid, token, mode } of database.prepare(SHOWN).all() as Shown[]) {
    const path = `/public/dashboards-stats/${token}/team/${mode}?tid=${tid}&aid=${aid}`;
    console.log(`${name}: http://${host}:${port}${path}`);
  }
} catch (error) {
  console.error(`No teams in ${dataFolder}: start the app once.`, (error as Error).message);
  process.exitCode = 1;
}
