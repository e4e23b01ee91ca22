/*
 * Records events on the live page and checks what they do to score, figures, players on court and
 * stored events. A tap on a player and an answer make an event, but it stays open to undo until a
 * further tap. Several tests depend on that gap: they look at the page before and after the tap
 * that settles the event. The later tests follow suspensions and exchanges through the number of
 * players on court.
 */
import { expect } from 'vitest';
import { test } from './velmora';

test('a goal counts at once and leaves no trace when it is undone', async ({ user, backEnd }) => {
  await user.page.clock.install();
  const game = await user.startsGame();
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'), { cell: '5', position: 'Left 9M', assist: 'Lucía' });
  await expect.poll(() => game.score()).toBe('1:0');

  // Ten seconds later the goal can still be undone: time alone does not settle it.
  await user.page.clock.fastForward(10_000);
  await game.undo.click();
  await expect.poll(() => game.score()).toBe('0:0');

  await game.scoreGoal(game.home.player('Irene'));
  // Read at once, without polling: the team figures must still be at 0 while the goal is open.
  expect(await game.figures('GOALS')).toEqual(['0', '0']);
  // The defense changes between the goal and the tap that settles it. The stored goal must
  // nevertheless carry 6:0, not 5:1.
  await game.visitor.changeDefense('5:1');
  await game.home.player('Lucía').click();
  await expect.poll(() => game.figures('GOALS')).toEqual(['1', '0']);
  const events = async () => {
    const { playByPlayDto } = await backEnd.followGame(shareLink);
    return playByPlayDto.map(({ event, defenseSystem }) => `${event} ${defenseSystem}`);
  };
  // The single GOAL is the second one; the undone goal never shows up among the stored events.
  await expect.poll(events).toEqual(['FIRST_HALF_START 6:0', 'GOAL 6:0']); // what stood then
});

test('a provoked suspension leaves the opponents one short until somebody comes on', async ({ user }) => {
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.record(game.home.player('Irene'), '2min Provoke');
  const save = game.question.getByRole('button', { name: 'Save' });
  // A suspension cannot be saved before the suspended opponent is chosen.
  await expect.poll(() => save.isDisabled()).toBe(true);
  await game.question.getByRole('button', { name: 'Dana' }).click();
  await game.answer('Save');
  await expect.poll(() => game.visitor.suspended.allInnerTexts()).toEqual([expect.stringContaining('Dana')]);
  await expect.poll(() => game.home.situation.innerText()).toBe('SUPERIORITY-6vs5');
  await expect.poll(() => game.visitor.situation.innerText()).toBe('INFERIORITY-5vs6');
  // The goalkeepers are counted here but not in the situation, so 7 and 6 on court match 6vs5.
  await expect.poll(() => game.playersOnCourt()).toEqual([7, 6]);
  await user.page.getByRole('button', { name: 'Start the clock' }).waitFor();

  // A tap on the suspended player asks who comes on, which brings the visitors from 6 back to 7.
  await game.visitor.suspended.click();
  await game.answer('Nora');
  await expect.poll(() => game.playersOnCourt()).toEqual([7, 7]);
  await expect.poll(() => game.home.situation.innerText()).toBe('EQUALITY');
});

test('the second goalkeeper replaces a suspended one, and a court player leaves for her', async ({ user }) => {
  await user.page.setViewportSize({ width: 1280, height: 800 });
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.startGame('Costa Verde');
  await game.home.player('Marta').click();
  await game.tellTwice('2MIN');
  await user.sees('Select the player send to Bench');
  // Paula makes room for the goalkeeper Rocío, so the team has 6 on court: Marta's suspension
  // costs a court player.
  await game.answer('Paula');
  await expect.poll(() => game.home.field.first().innerText()).toContain('Rocío');
  await expect.poll(() => game.playersOnCourt()).toEqual([6, 7]);
  await expect.poll(() => game.home.suspended.allInnerTexts()).toEqual([expect.stringContaining('Marta')]);

  await game.home.player('Irene').click();
  await game.tellTwice('Goal');
  // The new question must open with nothing selected, free of the answers given to the one before.
  expect(await game.question.getByRole('button', { pressed: true }).count()).toBe(0);
});

test('a coach who taps the next player too soon loses no event', async ({ user }) => {
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.provokeTwoMinutes('Lucía', 'Celia');
  await game.saveAndTap('Irene');
  await expect.poll(() => game.visitor.suspended.allInnerTexts()).toEqual([expect.stringContaining('Celia')]);
});

test('after seven against six the goalkeeper saves again, whoever leaves for her', async ({ user }) => {
  const game = await user.startsGame();
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  // The first tap names who leaves, the second who takes her place.
  const exchange = async (goesOff: string, comesOn: string) => {
    await game.home.player(goesOff).click();
    await game.home.player(comesOn).click();
  };
  // Marta, the goalkeeper, gives way to a court player, which makes seven against six.
  await exchange('Marta', 'Elena');
  await expect.poll(() => game.home.situation.innerText()).toBe('SUPERIORITY-7vs6');
  // Irene leaves, not Elena who came on for Marta. The return to equality must depend on the
  // goalkeeper, not on undoing the same exchange.
  await exchange('Irene', 'Marta');
  await expect.poll(() => game.home.situation.innerText()).toBe('EQUALITY');
  await game.record(game.visitor.player('Dana'), 'SAVE');
  await game.answer('Save');
  await game.visitor.player('Dana').click(); // nobody can undo the save any more
  // The save has to be credited to Marta, who is in goal again.
  await expect.poll(() => game.home.shots('Marta')).toBe('1/0');
});
