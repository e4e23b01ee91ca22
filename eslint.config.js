/*
 * Chooses the lint rules for a file by its path. The blocks add up, and a later one wins where two
 * set the same rule: a service in `src` gets the general TypeScript rules, the Angular ones and
 * the import limits. `processInlineTemplates` hands templates written inside components on as
 * HTML, so the template rules at the end reach them as well.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import texts from './tools/texts.eslint.mjs';

export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'coverage/', 'data/', 'test-results/'] },
  { linterOptions: { reportUnusedDisableDirectives: 'error' } },
  {
    files: ['**/*.{js,cjs,mjs,mts}'],
    extends: [eslint.configs.recommended],
    rules: { 'no-undef': 'off' },
  },
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, tseslint.configs.recommended],
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      'no-empty-pattern': ['error', { allowObjectPatternsAsParameters: true }],
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { texts },
    rules: {
      'texts/known-text': 'error',
      '@angular-eslint/no-output-on-prefix': 'off',
      'no-restricted-syntax': [
        'error',
        {
          selector: "Property[key.name='styles'] TemplateElement[value.raw=/^ {4}(@media.+\\n +)?::ng-deep/m]",
          message: 'Begin with ":host": once shown, this would style the whole app.',
        },
      ],
    },
  },
  {
    // Services load at the start of the app, and each of these would make the first download much larger.
    files: ['src/**/*.ts'],
    ignores: [
      'src/**/*.{page,component,popover,modal,module,routes,test,fixture}.ts',
      'src/app/core/widgets/name-popup/name-popup.ts',
    ],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          paths: [
            ['@ionic/angular', 'Import from "@ionic/angular/<part>".'],
            ['dexie', 'Load it with import() when it is needed.'],
            ['socket.io-client', 'Load it with import() when it is needed.'],
          ].map(([name, message]) => ({ name, message, allowTypeImports: true })),
        },
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    plugins: { texts },
    rules: {
      'texts/known-text': 'error',
      '@angular-eslint/template/label-has-associated-control': [
        'error',
        { controlComponents: ['ng-select', 'app-games-picker', 'app-list-picker', 'app-seasons-select'] },
      ],
      '@angular-eslint/template/elements-content': ['error', { allowList: ['appPlayerButton'] }],
      '@angular-eslint/template/no-negated-async': 'off',
    },
  },
);
