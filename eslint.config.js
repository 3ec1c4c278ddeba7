/*
 * Chooses the lint rules by where a file lies. TypeScript everywhere gets the recommended sets,
 * `src` adds the Angular rules and two rules of this project's own, and templates are checked both
 * as `.html` files and, through the processor, inside components. The folders named first are
 * skipped altogether.
 */
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import typescript from 'typescript-eslint';
import { importDirections } from './scripts/import-directions.mjs';
import { kitImports } from './scripts/kit-imports.mjs';

/**
 * Blocks that match the same file add up, but a later block's options for a rule replace the
 * earlier ones, so the two `no-restricted-imports` lists must not meet on one file.
 */
export default defineConfig(
  globalIgnores(['dist/', '.angular/', 'test-results/', 'android/', 'ios/']),
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, typescript.configs.recommended],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { house: { rules: { 'import-directions': importDirections, 'kit-imports': kitImports } } },
    rules: {
      'house/import-directions': 'error',
      'house/kit-imports': 'error',
      // Some outputs bear names that the system gives them.
      '@angular-eslint/no-output-on-prefix': 'off',
      'no-restricted-imports': ['error', { paths: [{ name: '@ionic/angular/lazy', message: "Use '@ionic/angular'." }] }],
    },
  },
  {
    files: ['sandbox/shop/**/*.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: [{ regex: '/(http|live|endpoints|world|server)(/|$)', message: 'What a shop keeps knows nothing of who asks for it.' }] },
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
