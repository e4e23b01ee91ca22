import { findHeldGames, holdGame } from './tracked-games';

it('holds a running game again after "Back" to its page, until it ends', async () => {
  let held: { name: string }[] = [];
  const locks = {
    query: async () => ({ held }),
    request: async (name: string, _mode: object, run: () => Promise<void>) => {
      const lock = { name };
      held.push(lock);
      await run();
      held = held.filter((it) => it !== lock);
    },
  };
  vi.stubGlobal('navigator', { locks });
  const goBack = () => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  let end!: () => void;
  const holding = holdGame(31, new Promise<void>((resolve) => (end = resolve)));

  // The first request still waits for the game's end, so only a second one can fill this list
  // again.
  held = []; // the page was left
  goBack();
  expect(held).toEqual([{ name: 'velmora-game-31' }]);
  expect(await findHeldGames()).toEqual(new Set()); // it is this window's own
  end();
  await holding;
  goBack();
  expect(held).toEqual([]);
  vi.unstubAllGlobals();
});
