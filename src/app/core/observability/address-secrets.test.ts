/*
 * Pins down which parts of an address are replaced and which stay, for single addresses by
 * `routePattern` and for a whole serialized report by `cutSecrets`.
 */
import { cutSecrets, routePattern } from './address-secrets';

describe('what error reports and statistics may hold', () => {
  it.each([
    ['/account/5/game/search?page=2', '/account/:id/game/search'],
    ['/auth/login/token/eyJhY2Nlc3MiOiIxIn0=?redirect=%2Fmy-team', '/auth/login/token/:token'],
    ['/auth/recover?code=8f2a', '/auth/recover'],
    ['/public/realtime-stats/12/f00ba4', '/public/realtime-stats/:id/:hash'],
    ['/public/dashboards-stats/s3cret/team/LITE_MODE?tid=1', '/public/dashboards-stats/:iframeToken/team/LITE_MODE'],
  ])('names %s by its route', (address, pattern) => expect(routePattern(address)).toBe(pattern));

  it('cuts secrets out of a whole report and keeps it readable', () => {
    const report = {
      message: 'Http failure response for https://api.example/api/v1/games/7/token/f00ba4: 404 Not Found',
      url: 'https://app.example/auth/register-success?code=8f2a&lang=es#top',
      bearer: 'Bearer eyJhbGciOi.eyJzdWIiOjF9.c2ln-x_y',
      question: 'Why?',
    };
    // The result must still parse, so the patterns stop at quotes. The one for `/token/` doesn't
    // stop at a colon, so the colon after `f00ba4` goes too. `Why?` stays, because no name with an
    // equals sign follows its question mark.
    expect(JSON.parse(cutSecrets(JSON.stringify(report)))).toEqual({
      message: 'Http failure response for https://api.example/api/v1/games/7/token/:token 404 Not Found',
      url: 'https://app.example/auth/register-success#top',
      bearer: 'Bearer :token',
      question: 'Why?',
    });
  });
});
