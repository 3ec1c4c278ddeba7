const times = new WeakMap<Node, number>();

/** Something has come to where it stands now: a tap that is on its way was meant for what stood there before. */
export function hasCome(node: Node): void {
  times.set(node, performance.now());
}

/** Since when something stands where it is, as far as that is known. */
export const hereSince = (node: Node): number => times.get(node) ?? -Infinity;
