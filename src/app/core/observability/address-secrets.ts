/*
 * Some addresses let their holder in: sign-in links, public game links, embedded dashboards, mailed codes.
 * Nothing that leaves the device for error reports or statistics may hold such a part.
 */
const SECRET_PARTS: readonly [RegExp, string][] = [
  [/(\/token\/)[^?#"\\\s]+/g, '$1:token'],
  [/(\/realtime-stats\/[^/?#"\\\s]+\/)[^/?#"\\\s]+/g, '$1:hash'],
  [/(\/dashboards-stats\/)[^/?#"\\\s]+/g, '$1:iframeToken'],
  // Whole queries go: they hold codes, embed tokens and signatures of file addresses.
  [/\?[\w.~%[\]-]+=[^#"\\\s]*/g, ''],
  [/\beyJ[\w-]+\.[\w-]+\.[\w-]*/g, ':token'],
];

export function cutSecrets(text: string): string {
  return SECRET_PARTS.reduce((result, [secret, replacement]) => result.replace(secret, replacement), text);
}

/** The route that an address belongs to, the same for every team account, game and user. */
export function routePattern(address: string): string {
  return cutSecrets(address.replace(/[?#].*$/, '')).replace(/\/\d+(?=\/|$)/g, '/:id');
}
