// Imports go one way: stats-library <- api <- services <- shared widgets <- pages.
// Types may come from anywhere, and whoever opens a page loads it with import(...).

const TEST = '\\.(test|fixture)\\.ts$';
/** Whatever draws something, or names what does. The other files are services, records and plain functions. */
const VIEW = '^src/app/(?!api/).*\\.(component|page|popover|modal|module|routes)\\.ts$';
const VIEW_OUTSIDE_CORE = VIEW.replace('api/', 'api/|core/');

const never = (name, from, to) => ({
  name,
  severity: 'error',
  from: { path: from[0], pathNot: [TEST, ...from.slice(1)] },
  to: { dynamic: false, path: to },
});

module.exports = {
  forbidden: [
    {
      name: 'no-circles',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['dynamic-import'] } },
    },
    never('stats-library-is-pure', ['^src/app/stats-library/'], '^(?!src/app/stats-library/)'),
    never('api-below-services', ['^src/app/api/'], '^src/app/(?!api/|stats-library/)'),
    never('services-below-views', ['^src/app/', VIEW, '/app\\.config\\.ts$'], VIEW),
    never('widgets-below-pages', ['\\.component\\.ts$'], '\\.(page|popover|modal)\\.ts$'),
    never('core-below-pages', ['^src/app/core/', '/app\\.routes\\.ts$'], VIEW_OUTSIDE_CORE),
  ],
  options: {
    tsConfig: { fileName: 'tsconfig.json' },
    doNotFollow: { path: 'node_modules' },
  },
};
