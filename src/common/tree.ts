/** The nodes from the top of a tree down to the first that is wanted; none when there is no such node. */
export function pathWhere<Node extends { children?: Node[] }>(
  nodes: Node[],
  isWanted: (node: Node) => boolean,
): Node[] {
  for (const node of nodes) {
    if (isWanted(node)) return [node]
    const below = pathWhere(node.children ?? [], isWanted)
    if (below.length) return [node, ...below]
  }
  return []
}
