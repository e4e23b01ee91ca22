import Sqlite from 'better-sqlite3';
import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { migrations } from './migrations';

export type Value = string | number | boolean | null | undefined | object;

/**
 * Keeps a data folder for this server until the connection is closed or the process ends, however that happens: a second
 * one would delete the uploads on their way to the first.
 */
export function claimFolder(folder: string): Sqlite.Database {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  const claim = new Sqlite(join(folder, 'in-use.sqlite'), { timeout: 0 });
  claim.exec('BEGIN EXCLUSIVE');
  return claim;
}

/**
 * The SQLite file. Columns declared BOOLEAN come back as booleans, those declared JSON as their value, so a row is
 * already the record that the app reads.
 */
export class Database {
  private readonly file: Sqlite.Database;
  private readonly statements = new Map<string, Sqlite.Statement>();
  private readonly columns = new Map<string, Set<string>>();

  constructor(folder: string) {
    this.file = new Sqlite(join(folder, 'velmora.sqlite'));
    // Between two saves everything is in this one file: "WAL" would leave a second one when the server is killed, and that
    // damages a backup that is copied over it.
    this.file.pragma('journal_mode = TRUNCATE');
    // An answered save outlives a power cut.
    this.file.pragma('synchronous = FULL');
    this.file.pragma('foreign_keys = ON');
    // SQLite's own comparison knows no accents.
    this.file.function('contains', { deterministic: true }, (text, part) =>
      Number(String(text).toLowerCase().includes(String(part).toLowerCase())),
    );
    this.migrate();
  }

  /** Whole or nothing. May be nested. */
  transaction<T>(work: () => T): T {
    return this.file.transaction(work)();
  }

  all<T>(sql: string, ...values: Value[]): T[] {
    const statement = this.prepare(sql);
    const rows = statement.all(...values.map(toStored)) as Record<string, unknown>[];
    const converted = statement.columns().filter(({ type }) => type === 'BOOLEAN' || type?.startsWith('JSON'));
    for (const row of rows) {
      for (const { name, type } of converted) {
        if (row[name] !== null) row[name] = type === 'BOOLEAN' ? row[name] === 1 : JSON.parse(row[name] as string);
      }
    }
    return rows as T[];
  }

  get<T>(sql: string, ...values: Value[]): T | undefined {
    return this.all<T>(sql, ...values)[0];
  }

  /** Returns how many rows changed. */
  run(sql: string, ...values: Value[]): number {
    return this.prepare(sql).run(...values.map(toStored)).changes;
  }

  /** Stores the fields that the table knows; returns the new id. */
  insert(table: string, record: object): number {
    const fields = this.knownFields(table, record);
    const names = fields.map(([name]) => `"${name}"`).join(', ');
    const marks = fields.map(() => '?').join(', ');
    const statement = this.prepare(`INSERT INTO "${table}" (${names}) VALUES (${marks})`);
    return Number(statement.run(...fields.map(([, value]) => toStored(value))).lastInsertRowid);
  }

  /**
   * Changes the fields that the record carries and the table knows; what is absent stays. So does `deleted`: a window
   * that still shows the record saves it as it was. What is to come back is written with `run`.
   */
  update(table: string, id: number, record: object): void {
    const fields = this.knownFields(table, record);
    if (!fields.length) return;
    const changes = fields
      .map(([name]) => (name === 'deleted' ? 'deleted = deleted OR ?' : `"${name}" = ?`))
      .join(', ');
    this.run(`UPDATE "${table}" SET ${changes} WHERE id = ?`, ...fields.map(([, value]) => value), id);
  }

  close(): void {
    this.file.close();
  }

  private migrate(): void {
    const done = this.file.pragma('user_version', { simple: true }) as number;
    migrations.slice(done).forEach((migration, index) => {
      this.transaction(() => {
        this.file.exec(migration);
        this.file.pragma(`user_version = ${done + index + 1}`);
      });
    });
  }

  private prepare(sql: string): Sqlite.Statement {
    const known = this.statements.get(sql);
    if (known) return known;
    const statement = this.file.prepare(sql);
    this.statements.set(sql, statement);
    return statement;
  }

  private knownFields(table: string, record: object): [string, Value][] {
    let columns = this.columns.get(table);
    if (!columns) {
      const info = this.file.pragma(`table_info("${table}")`) as { name: string }[];
      this.columns.set(table, (columns = new Set(info.map(({ name }) => name))));
    }
    return Object.entries(record).filter(([name, value]) => columns.has(name) && value !== undefined);
  }
}

function toStored(value: Value): string | number | null {
  if (value === undefined || value === null) return null;
  if (typeof value === 'boolean') return value ? 1 : 0;
  return typeof value === 'object' ? JSON.stringify(value) : value;
}

/** The app expects a missing field where the database has none. */
export function withoutNulls<Row extends object>(row: Row): { [Field in keyof Row]: Exclude<Row[Field], null> } {
  return Object.fromEntries(Object.entries(row).filter(([, value]) => value !== null)) as never;
}
