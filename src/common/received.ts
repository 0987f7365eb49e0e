import type { ApiReply } from './api/call'

/** Fields that name a record, an area, a learning track or a kind of message. */
const names = /^(id|province|business|messageType)$|Id$/

/**
 * Makes what the service sends what the catalogues say, where its replies and messages come in, so that nobody else has
 * to doubt them. What names something is a text, though the service may number it; 0 names nothing. Null stands for what
 * a record lacks, and lists may hold null rows: absent fields and whole rows remain. What a record holds as JSON within a
 * text comes through here where that is read.
 */
export function received<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) {
    // A list of plain values keeps its gaps: a chart needs them.
    const hasPlain = value.some((row) => row !== null && typeof row !== 'object')
    return (hasPlain ? value : value.filter((row) => row !== null)).map(received) as Value
  }
  let hasNull = false
  const record = value as Record<string, unknown>
  for (const name in record) {
    const field = record[name]
    if (field === null) hasNull = true
    else if (typeof field === 'object') record[name] = received(field)
    else if (typeof field === 'number' && names.test(name)) record[name] = String(field || '')
  }
  if (!hasNull) return value
  // A copy: a record is slow to read once fields were deleted from it, and a reply may hold thousands.
  const whole = {} as typeof value
  for (const name in value) if (value[name] !== null) whole[name] = value[name]
  return whole
}

/** A reply as its catalogue has it. How many rows came still tells whether a page is full. */
export function readReply(json: string, isReading = false): ApiReply {
  const reply: ApiReply = JSON.parse(json)
  const { data, list } = reply as ApiReply & { list?: unknown }
  if (Array.isArray(data)) reply.data = data.filter((row) => row !== null)
  // One call has its rows in `list`.
  const rows = [data, list].find(Array.isArray)
  if (rows) reply.rowCount = rows.length
  // Of what was created the bare id may come.
  if (!isReading && typeof reply.obj === 'number') reply.obj = String(reply.obj)
  return received(reply)
}
