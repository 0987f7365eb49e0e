/** The web pages of the service, which the app shows in frames: each makes its HTML from its query. */
export const webPages: Record<string, (query: Record<string, unknown>) => string> = {}
