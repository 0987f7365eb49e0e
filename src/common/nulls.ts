/**
 * The service writes null for what a record lacks, and its lists may hold null rows. Both end where its replies and
 * messages come in, so that whoever reads them meets absent fields and whole rows. What they hold as JSON within a text
 * is cleared where that is read.
 */
export function withoutNulls<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) {
    // A list of plain values keeps its gaps: a chart needs them.
    const hasPlain = value.some((row) => row !== null && typeof row !== 'object')
    return (hasPlain ? value : value.filter((row) => row !== null)).map(withoutNulls) as Value
  }
  let hasNull = false
  for (const name in value) {
    if (value[name] === null) hasNull = true
    else if (typeof value[name] === 'object') value[name] = withoutNulls(value[name])
  }
  if (!hasNull) return value
  // A copy: a record is slow to read once fields were deleted from it, and a reply may hold thousands.
  const whole = {} as typeof value
  for (const name in value) if (value[name] !== null) whole[name] = value[name]
  return whole
}
