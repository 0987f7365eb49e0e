export const homeSeeds = () => ({
  /** What each user has searched for, newest first. */
  searches: new Map<string, string[]>(),
  /** Who wants no more pictures after signing in. */
  withoutLoginImg: new Set<string>(),
})
