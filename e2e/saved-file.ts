import { readFile } from 'node:fs/promises';
import { expect } from 'vitest';
import type { User } from './user';

/** The lines of a file that a button saves. */
export async function download(user: User, name: string, save: () => Promise<void>): Promise<string[]> {
  const event = user.page.waitForEvent('download');
  await save();
  const file = await event;
  expect(file.suggestedFilename()).toBe(name);
  return (await readFile(await file.path(), 'utf8')).split('\n');
}
