/** The small functions that pages of every domain call. */
export * from './calls'
export * from './dates'
export * from './dialogs'
export * from './numbers'
export * from './phone'
export * from './share'
export * from './uploads'
