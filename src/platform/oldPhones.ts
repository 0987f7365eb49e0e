/** What libraries call and the oldest phones lack: Chrome before 93, iOS before 15.4. To be loaded first. */
Object.hasOwn ??= (record: object, key: PropertyKey) => Object.prototype.hasOwnProperty.call(record, key)
