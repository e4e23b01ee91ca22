/*
 * Manages the categories of a team account and the actions in them, plus the flag that switches
 * game systems on. The routes for categories and actions check that the ids in the path belong
 * together, write, and then read the whole list anew with `readCategories`, so a client can
 * replace its state with any answer. The flag lives in the team account's own row and is answered
 * separately.
 */
import type { Backend } from '../backend';
import type { Database } from '../database';
import { defaultGameSystems } from '../default-game-systems';
import { Refusal } from '../refusal';
import { flag, record, text } from '../schemas';
import { ACCOUNT_EQUIPO } from './teams';

const CATEGORY = `${ACCOUNT_EQUIPO}/game-system-category`;
const categoryFields = { categoryName: text, colorCode: text };
/**
 * What may change after creation. `actionName` is missing here, so an action keeps the name it was
 * created with.
 */
const changeableFields = { actionDisplayName: text, applyToCompleteMode: flag, applyToLiteMode: flag };

interface Category {
  id: number;
  categoryName: string;
  colorCode: string;
}

interface Action {
  actionName: string;
  actionDisplayName: string;
  applyToCompleteMode: boolean;
  applyToLiteMode: boolean;
}

/** Every answer is the team account's whole list of categories. */
export function gameSystemRoutes({ route, db }: Backend): void {
  // Ids are unique across all team accounts, so finding the id isn't enough: the category must
  // also belong to the team account in the path.
  const checkCategory = (accountEquipoId: number, id: number) => {
    if (!db.get('SELECT id FROM gameSystemCategory WHERE id = ? AND accountEquipoId = ?', id, accountEquipoId)) {
      throw new Refusal(404, 'This category does not exist.');
    }
  };
  // Checks the chain from the top, first the category in the team account and then the action in
  // the category. Without the first step, the category of another team account could be named
  // along with one of its actions.
  const checkAction = (accountEquipoId: number, categoryId: number, id: number) => {
    checkCategory(accountEquipoId, categoryId);
    if (!db.get('SELECT id FROM gameSystem WHERE id = ? AND categoryId = ?', id, categoryId)) {
      throw new Refusal(404, 'This action does not exist.');
    }
  };

  route('GET', `${ACCOUNT_EQUIPO}/game-system`, 'member', ({ id }) => readCategories(db, id('aid')));

  route('DELETE', `${ACCOUNT_EQUIPO}/game-system`, 'writeGameSystems', ({ id }) => {
    db.run('DELETE FROM gameSystemCategory WHERE accountEquipoId = ?', id('aid'));
    return readCategories(db, id('aid'));
  });

  // Writes although it is a GET, which is why it asks for the right to write. Calling it again
  // changes nothing while there are categories.
  route('GET', `${ACCOUNT_EQUIPO}/default-game-system`, 'writeGameSystems', ({ id }) => {
    createDefaultGameSystems(db, id('aid'));
    return readCategories(db, id('aid'));
  });

  route<Category>(
    'POST',
    CATEGORY,
    'writeGameSystems',
    ({ body, id }) => {
      // The team account comes from the path and is put last, so it holds whatever the body
      // contains.
      db.insert('gameSystemCategory', { ...body, accountEquipoId: id('aid') });
      return readCategories(db, id('aid'));
    },
    record(categoryFields, ['categoryName', 'colorCode']),
  );

  route<Partial<Category>>(
    'PUT',
    `${CATEGORY}/:gscid`,
    'writeGameSystems',
    ({ body, id }) => {
      // Has to come before the update, which goes by the category's id alone.
      checkCategory(id('aid'), id('gscid'));
      db.update('gameSystemCategory', id('gscid'), body);
      return readCategories(db, id('aid'));
    },
    record(categoryFields),
  );

  route('DELETE', `${CATEGORY}/:gscid`, 'writeGameSystems', ({ id }) => {
    // The DELETE below names only the category, so this check is what ties it to the team account.
    checkCategory(id('aid'), id('gscid'));
    db.run('DELETE FROM gameSystemCategory WHERE id = ?', id('gscid'));
    return readCategories(db, id('aid'));
  });

  // The two flags may be left out when an action is created; only its two names are required.
  route<Action>(
    'POST',
    `${CATEGORY}/:gscid/game-system`,
    'writeGameSystems',
    ({ body, id }) => {
      // An action refers only to its category, so the team account has to be checked through that.
      checkCategory(id('aid'), id('gscid'));
      db.insert('gameSystem', { ...body, categoryId: id('gscid') });
      return readCategories(db, id('aid'));
    },
    record({ actionName: text, ...changeableFields }, ['actionName', 'actionDisplayName']),
  );

  route<Partial<Action>>(
    'PUT',
    `${CATEGORY}/:gscid/game-system/:gsid`,
    'writeGameSystems',
    ({ body, id }) => {
      // The update goes by the action's id alone, so the whole chain is checked first.
      checkAction(id('aid'), id('gscid'), id('gsid'));
      db.update('gameSystem', id('gsid'), body);
      return readCategories(db, id('aid'));
    },
    record(changeableFields),
  );

  route('DELETE', `${CATEGORY}/:gscid/game-system/:gsid`, 'writeGameSystems', ({ id }) => {
    checkAction(id('aid'), id('gscid'), id('gsid'));
    db.run('DELETE FROM gameSystem WHERE id = ?', id('gsid'));
    return readCategories(db, id('aid'));
  });

  // Returns the row as an object, in the same form that the changing route takes as its body.
  const readFlag = (accountEquipoId: number) =>
    db.get('SELECT gameSystemEnabled FROM accountEquipo WHERE id = ?', accountEquipoId);

  route('GET', `${ACCOUNT_EQUIPO}/game-system-flag`, 'member', ({ id }) => readFlag(id('aid')));

  route<{ gameSystemEnabled: boolean }>(
    'PUT',
    `${ACCOUNT_EQUIPO}/game-system-flag`,
    'writeGameSystems',
    ({ body, id }) => {
      // The schema names this one field, so the body can be written to the team account's row as
      // it is.
      db.update('accountEquipo', id('aid'), body);
      return readFlag(id('aid'));
    },
    record({ gameSystemEnabled: flag }, ['gameSystemEnabled']),
  );
}

/** Does nothing in a team account that already has categories. */
export function createDefaultGameSystems(db: Database, accountEquipoId: number): void {
  // Keeps a second call from doubling the defaults, and keeps them out of a list that a team has
  // made itself. One category is enough to stop here, even if it has no actions.
  if (readCategories(db, accountEquipoId).length) return;
  // The actions are split off because they go into a table of their own, and they need the id of
  // the category inserted first.
  for (const { actions, ...category } of defaultGameSystems) {
    const categoryId = db.insert('gameSystemCategory', { ...category, accountEquipoId });
    for (const actionDisplayName of actions) {
      // Derives the stored name from the shown one: "Fast break left" becomes "FAST_BREAK_LEFT".
      const actionName = actionDisplayName.toUpperCase().replaceAll(' ', '_');
      const applies = { applyToCompleteMode: true, applyToLiteMode: true };
      db.insert('gameSystem', { categoryId, actionName, actionDisplayName, ...applies });
    }
  }
}

/**
 * Reads the categories once and then the actions for each of them. Both are sorted by id, which
 * keeps the order steady between answers, and a category without actions gets an empty list.
 */
function readCategories(db: Database, accountEquipoId: number): (Category & { gameSystems: Action[] })[] {
  return db
    .all<Category>(
      'SELECT id, categoryName, colorCode FROM gameSystemCategory WHERE accountEquipoId = ? ORDER BY id',
      accountEquipoId,
    )
    .map((category) => ({
      ...category,
      gameSystems: db.all<Action>(
        `SELECT id, actionName, actionDisplayName, applyToCompleteMode, applyToLiteMode FROM gameSystem
         WHERE categoryId = ? ORDER BY id`,
        category.id,
      ),
    }));
}
