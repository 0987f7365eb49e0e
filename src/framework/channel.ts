/** An event channel: any number of listeners to a name, each removed on its own. */
export function createChannel<Events extends object>() {
  const listeners = new Map<keyof Events, Set<(payload: never) => void>>()
  return {
    /** Gives a function that removes this listener alone. */
    on<Name extends keyof Events>(name: Name, run: (payload: Events[Name]) => void): () => void {
      const known = listeners.get(name) ?? new Set()
      listeners.set(name, known.add(run))
      return () => void known.delete(run)
    },
    emit<Name extends keyof Events>(name: Name, ...[payload]: Events[Name] extends void ? [] : [Events[Name]]): void {
      for (const run of [...(listeners.get(name) ?? [])]) run(payload as never)
    },
  }
}
