export const materialSeeds = () => ({
  /** How often each document was fetched since the start. */
  documentFetches: new Map<string, number>(),
  /** Who has redeemed the code for the locked documents. */
  codeHolders: new Set<string>(),
})
