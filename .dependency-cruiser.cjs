// Imports go one way: stats-library <- api <- services <- shared widgets <- pages.
// Types may come from anywhere, and whoever opens a page loads it with import(...).

/** Whatever draws something. All other files under src/app are services, records and plain functions. */
const VIEW = '\\.(component|page|popover|modal|module|routes)\\.ts$';

const never = (name, from, to) => ({ name, severity: 'error', from, to: { dynamic: false, ...to } });

module.exports = {
  forbidden: [
    {
      name: 'no-circles',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['dynamic-import'] } },
    },
    never(
      'stats-library-is-pure',
      { path: '^src/app/stats-library/', pathNot: '\\.test\\.ts$' },
      { pathNot: '^src/app/stats-library/' },
    ),
    never('api-below-services', { path: '^src/app/api/' }, { path: '^src/app/(?!api/|stats-library/)' }),
    never(
      'services-below-views',
      { path: '^src/app/', pathNot: [VIEW, '\\.test\\.ts$', '/app\\.config\\.ts$'] },
      { path: VIEW },
    ),
    never('widgets-below-pages', { path: '\\.component\\.ts$' }, { path: '\\.(page|popover|modal)\\.ts$' }),
    never(
      'core-below-pages',
      { path: '^src/app/core/', pathNot: '/app\\.routes\\.ts$' },
      { path: `^src/app/(?!core/|api/).*${VIEW}` },
    ),
  ],
  options: {
    tsConfig: { fileName: 'tsconfig.json' },
    doNotFollow: { path: 'node_modules' },
  },
};
