/**
 * Sets the formatting style and sorts imports: built-in modules, packages, `@/` paths, then
 * relative ones.
 */
export default {
  printWidth: 120,
  semi: false,
  singleQuote: true,
  quoteProps: 'consistent',
  plugins: ['@ianvs/prettier-plugin-sort-imports'],
  importOrder: ['<BUILTIN_MODULES>', '<THIRD_PARTY_MODULES>', '^@/', '^[.]'],
  importOrderTypeScriptVersion: '5.9.0',
}
