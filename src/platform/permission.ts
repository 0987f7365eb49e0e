export type GuardedOperation = 'chooseImage' | 'chooseVideo' | 'saveImage' | 'phoneCall'

const purposes: Partial<Record<GuardedOperation, string>> = {}

/** The text that tells why, whenever the operation makes the system ask for a permission. */
export function registerPurpose(operation: GuardedOperation, text: string): void {
  purposes[operation] = text
}
