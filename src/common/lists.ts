/** The list with the item at its end, or without it where it was there already. */
export const toggled = <Item>(list: Item[], item: Item): Item[] =>
  list.includes(item) ? list.filter((one) => one !== item) : [...list, item]
