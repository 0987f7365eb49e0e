/**
 * Each call gives a fresh, empty list of coupon claims.
 */
export const generalSeeds = () => ({
  couponClaims: [] as { userId: string; couponId: string; shareId: string }[],
})
