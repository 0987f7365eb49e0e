export const homeSeeds = () => ({
  /** What each user has searched for, newest first. */
  searches: new Map<string, string[]>(),
  /** The member cards that users bargain for: `status` "1" still bargaining, "2" won. */
  activityOrders: [] as { id: string; userId: string; activeId: string; status: string }[],
  /** Who wants no more pictures after signing in. */
  withoutLoginImg: new Set<string>(),
})
