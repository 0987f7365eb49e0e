/*
 * Exports the lint rules as one flat list, in which a later entry overrides an earlier one for the
 * files that both match. The library presets come first, then the house's own rules: imports
 * between rooms, import cycles, methods that old phones lack, and what the service may import. The
 * room restrictions are generated from one ordered list, so moving a name in that list changes
 * what may import what.
 */
import vue from 'eslint-plugin-vue'
import typescript from 'typescript-eslint'
import { noCycles, noFeatureCycles } from './tools/cycles.mjs'

// Each room may import the rooms above it, never one below.
const rooms = ['platform', 'framework', 'common', 'components', 'features', 'pages', 'pageTable']

/**
 * For `common`, `below` is `components|features|pages|pageTable`, so `@/pages/x` and
 * `../../pages/x` are both refused there. A room may import itself, as the slice begins after its
 * own place.
 */
const arrows = rooms.map((room, place) => {
  // Empty for the last room, which then gets only the pattern about the service.
  const below = rooms.slice(place + 1).join('|')
  return {
    files: [`src/${room}/**/*.{ts,vue}`],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            ...(below
              ? [{ regex: `^(@|\\.\\.(/\\.\\.)*)/(${below})(/|$)`, message: `${room}/ stands above it.` }]
              : []),
            { regex: '(^|/)service(/|$)', message: 'The app knows nothing of its stand-in service.' },
          ],
        },
      ],
    },
  }
})

/**
 * The presets stand before the entry that switches some of their rules off; after it, they would
 * switch them on again.
 */
export default [
  { ignores: ['dist/', 'android/', 'ios/', 'components.d.ts', 'test-results/'] },
  ...typescript.configs.recommended,
  ...vue.configs['flat/essential'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: typescript.parser } } },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      '@typescript-eslint/no-unused-vars': 'off', // the type check does it
      '@typescript-eslint/no-floating-promises': 'off',
    },
  },
  ...arrows,
  {
    files: ['src/**/*.{ts,vue}', 'service/**/*.ts'],
    plugins: { house: { rules: { 'no-cycles': noCycles, 'no-feature-cycles': noFeatureCycles } } },
    rules: { 'house/no-cycles': 'error', 'house/no-feature-cycles': 'error' },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'CallExpression[callee.property.name=/^(at|findLast|findLastIndex|toSorted|toReversed|toSpliced|randomUUID)$/]',
          message: 'Phones with Chrome 87 or iOS 14 lack it.',
        },
      ],
    },
  },
  {
    files: ['service/**/*.ts'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        { patterns: [{ regex: '^@/(?!common/api/)', message: 'Of the app, the service knows the catalogues only.' }] },
      ],
    },
  },
]
