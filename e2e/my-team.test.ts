/*
 * Follows My Team from the missing permission to a team with players and shared folders. The first
 * two tests get the permission in different ways, by asking the owner and by granting it to
 * oneself; the others start as a coach who has it. What the page shows is checked against the
 * server's members and the mails it sent where the screen alone would not prove the result.
 */
import { expect } from 'vitest';
import { MyTeamPage } from './pages/my-team-page';
import { OrganizationPage } from './pages/organization-page';
import { test } from './velmora';

const coach = 'coach@albanord.example';
const starter = 'starter@albanord.example';

// Two people act side by side, each with a page of their own: the member who asks, and the owner
// who opens the link mailed to the coach's address.
test('a member asks the owner for My Team and gets it', async ({ backEnd, user, guest: owner }) => {
  await user.opens('/');
  await user.signInPage.signIn(starter);
  await user.isAt('/account/1/game/start');
  await user.opens('/my-team');
  const myTeam = new MyTeamPage(user.page);
  await myTeam.press('First team - Alba Nord');
  await myTeam.press('Request Access');
  await user.sees('Access requested! Click here to go back.');

  await owner.signsInAsCoach();
  await owner.opens(await backEnd.mailedLink(coach));
  const organization = new OrganizationPage(owner.page);
  await organization.toggleGrant(1, 'manage my team');
  await organization.saveTeamAccount();

  // The member signs in afresh after the grant was saved, and only then tries My Team again.
  await user.menu.signOut();
  await user.signInPage.signIn(starter);
  await user.isAt('/account/1/game/start');
  await user.opens('/my-team');
  await user.sees('Players : 7 (max: 18)');
});

test('an owner grants himself My Team in the team account that he chose', async ({ backEnd, user }) => {
  await user.signsInAsCoach();
  // Kept to show at the end that granting in Cadets left the members of the first team account as
  // they were.
  const before = await backEnd.members(1);
  await user.opens('/organization');
  const organization = new OrganizationPage(user.page);
  await organization.addTeamAccount('Cadets');
  // Switches these five off for the owner's own row. What remains is create_game, and the button
  // in My Team later adds manage_my_team to it.
  for (const grant of ['view game', 'manage teams', 'dashboard', 'track game', 'scouting']) {
    await organization.toggleGrant(0, grant);
  }
  await organization.saveTeamAccount();

  await user.opens('/my-team');
  await user.header.chooseTeamAccount('Cadets');
  const myTeam = new MyTeamPage(user.page);
  await myTeam.press('Cadets - Alba Nord');
  await myTeam.press('Grant My Team Permission');
  await user.sees('Successfully granted My Team Permission!');
  await user.sees('Players : 0 (max: 18)');
  // toMatchObject also compares the length of the arrays, so a further member or a grant left on
  // would fail here.
  expect(await backEnd.members(3)).toMatchObject([{ userEmail: coach, grants: ['create_game', 'manage_my_team'] }]);
  expect(await backEnd.members(1)).toEqual(before);
});

test('players fill a second page, get their link again, and go', async ({ backEnd, user }) => {
  await user.signsInAsCoach();
  await user.opens('/my-team');
  await user.header.chooseTeamAccount('Juniors');
  await user.sees('Players : 0 (max: 18)');
  const myTeam = new MyTeamPage(user.page);
  for (const firstName of ['Ana', 'Bea', 'Cris', 'Dana', 'Eva', 'Fina']) {
    await myTeam.addPlayer({ firstName, email: `${firstName}@x.example`, position: 'LB (leftback)' });
  }
  await user.sees('Players : 6 (max: 18)');
  await myTeam.pager.getByText('2').click();
  // A page holds five players, so the sixth stands alone on the second one, and is still numbered
  // 6.
  await expect.poll(() => myTeam.players.allInnerTexts()).toEqual([expect.stringMatching(/^\s*6\s+Fina/)]);

  await myTeam.choose('Fina', 'Delete Player');
  await user.sees('Players : 5 (max: 18)');
  // With five left one page is enough: the pager disappears and the view falls back to the first
  // page. Rows and pager are read in one poll, so both must be right together.
  await expect.poll(async () => [await myTeam.players.count(), await myTeam.pager.count()]).toEqual([5, 0]);
  await myTeam.choose('Bea', 'Resend password link');
  await user.sees('Successfully resent an invitation link to the player!');
  expect(await user.page.getByRole('tooltip').count()).toBe(0);
  // The last mail is the one just sent; adding the players came earlier.
  expect((await backEnd.outbox()).at(-1)).toMatchObject({ to: 'Bea@x.example', link: '/auth/register' });
});

test('a folder is shared with a player, and taken back', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens('/my-team');
  const myTeam = new MyTeamPage(user.page);
  await myTeam.openTab('Folders');
  await myTeam.addFolder('Seven metres', 'Marta Soler');

  await myTeam.openTab('Shared');
  await myTeam.chooseSharedPlayer('Marta Soler');
  await expect.poll(() => myTeam.sharedFolders.allInnerTexts()).toEqual(['Seven metres']);
  await myTeam.removeAccess('Seven metres');
  await user.sees('Successfully removed player!');
  await expect.poll(() => myTeam.sharedFolders.count()).toBe(0);
  // Looking at another player in between makes the list change, so the empty list afterwards
  // belongs to Marta Soler again. It also shows that the other player's folder was left alone.
  await myTeam.chooseSharedPlayer('Lucía Ferrer');
  await expect.poll(() => myTeam.sharedFolders.allInnerTexts()).toEqual(['Attack']);
  await myTeam.chooseSharedPlayer('Marta Soler');
  await expect.poll(() => myTeam.sharedFolders.count()).toBe(0);
});
