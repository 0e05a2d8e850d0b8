import { basename, dirname, join, relative, sep } from 'node:path';
import js from '@eslint/js';
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier';
import perfectionist from 'eslint-plugin-perfectionist';
import { Alphabet } from 'eslint-plugin-perfectionist/alphabet';
import typescript from 'typescript-eslint';

const app = join(import.meta.dirname, 'src', 'app');

/** The house, from the top floor down: imports go down only. */
const FLOORS = ['features', 'shared', 'core', 'core/platform'];

/** @param {string} file */
function placeOf(file) {
  const path = relative(app, file).split(sep).join('/');
  if (path.startsWith('../plugins/')) return { floor: FLOORS.indexOf('core'), home: 'plugins' };
  const floor = FLOORS.findLastIndex((name) => path.startsWith(`${name}/`));
  const [top, area, name, inside] = path.split('/');
  // Files beside the feature folders are the two shells; they know every feature's routes.
  const feature = floor === 0 && inside ? `${area}/${name}` : undefined;
  return { floor, feature, home: feature ?? top };
}

/** The file that an import names; nothing for a package. */
function resolveImport(target, from) {
  if (target.startsWith('.')) return join(dirname(from), target);
  if (/^@(core|shared|features)\//.test(target)) return join(app, target.slice(1));
  if (/^@(plugins|testing)\//.test(target)) return join(app, '..', target.slice(1));
  return undefined;
}

const houseRules = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const check = (node) => {
      const target = node.source?.value;
      if (typeof target !== 'string') return;
      if (/^@(capacitor|aparajita|capawesome)/.test(target)) {
        if (!context.filename.includes(join('core', 'platform', 'phone')))
          context.report({
            node,
            message: 'Native plug-ins are imported in core/platform/phone only.',
          });
        return;
      }
      const file = resolveImport(target, context.filename);
      const from = placeOf(context.filename);
      if (!file || from.floor < 0) return;
      const to = placeOf(file);
      // The shells name the features of their own area by relative paths.
      const isInside =
        to.home === from.home || (from.floor === 0 && !from.feature && to.floor === 0);
      if (target.startsWith('..') && to.floor >= 0 && !isInside)
        context.report({
          node,
          message: 'Across floors and features, import by "@core/..." and the like.',
        });
      if (target.startsWith('@') && to.home === from.home)
        context.report({
          node,
          message: 'Inside a floor or a feature, import by a relative path.',
        });
      if (to.floor >= 0 && to.floor < from.floor)
        context.report({
          node,
          message: 'Imports go down only: features, shared, core, platform.',
        });
      if (
        from.feature &&
        to.feature &&
        from.feature !== to.feature &&
        !/\.(service|records)$/.test(basename(target))
      )
        context.report({ node, message: "A feature uses another feature's services only." });
    };
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    };
  },
};

export default typescript.config(
  { ignores: ['dist*/', 'coverage/', '.angular/', 'node_modules/', 'tmp/', 'android/', 'ios/'] },
  js.configs.recommended,
  {
    plugins: { perfectionist },
    settings: {
      perfectionist: {
        type: 'custom',
        alphabet: Alphabet.generateRecommendedAlphabet().sortByCharCodeAt().getCharacters(),
        ignoreCase: false,
      },
    },
    rules: {
      'perfectionist/sort-imports': [
        'error',
        {
          groups: ['builtin', 'external', 'internal', 'parent', 'sibling'],
          internalPattern: ['^@(core|features|plugins|shared|testing)/'],
          newlinesBetween: 0,
          // The first import may stand under the words about its file.
          partitionByComment: true,
        },
      ],
      'perfectionist/sort-named-imports': 'error',
    },
  },
  {
    files: ['**/*.ts'],
    extends: [typescript.configs.recommendedTypeChecked],
    languageOptions: {
      parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname },
    },
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true }],
      // An ability of the phone answers later, even where a browser knows at once.
      '@typescript-eslint/require-await': 'off',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    plugins: { house: { rules: { floors: houseRules } } },
    processor: angular.processInlineTemplates,
    rules: {
      // The parts of a form follow a record that changes in place.
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
      'house/floors': 'error',
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: 'kx', style: 'kebab-case' },
      ],
    },
  },
  {
    files: ['src/app/**/*.ts'],
    // The session and the prayer times go by the phone's clock.
    ignores: ['**/*.spec.ts', 'src/app/core/session/*', 'src/app/features/public/prayer-time/*'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ...[
          'CallExpression[callee.property.name=/^(get(Month|Date|Day|Hours|Minutes)|to(Locale)?(Date|Time)String)$/]',
          'NewExpression[callee.name="Date"][arguments.length>1]',
        ].map((selector) => ({
          selector,
          message: "That is the phone's day. Those of the fund come from core/text/dates.",
        })),
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    rules: {
      // kx-field puts its label around the control that stands inside it.
      '@angular-eslint/template/label-has-associated-control': 'off',
      // A window that opens may lead to the entry that is chosen.
      '@angular-eslint/template/no-autofocus': 'off',
    },
  },
  {
    files: ['**/*.{js,mjs}'],
    languageOptions: { globals: { console: 'readonly', process: 'readonly' } },
  },
  {
    files: ['e2e/**/*.spec.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          name: '@playwright/test',
          importNames: ['test'],
          message:
            "Take it from support/test.ts: there each journey has a server's world of its own.",
        },
      ],
    },
  },
  {
    // Specs read Node's own modules, whose types stay out of the app's.
    files: ['src/**/*.spec.ts'],
    extends: [typescript.configs.disableTypeChecked],
  },
  prettier,
);
