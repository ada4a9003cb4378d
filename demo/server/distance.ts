/** How long a request and its answer take together, in ms. */
const shortest = 60;
const longest = 300;

/** Delays actions as if the server were far away. They keep their order. */
export function fromAfar(): (action: () => void) => void {
  const onTheirWay: (() => void)[] = [];
  let latest = 0;
  return (action) => {
    const now = Date.now();
    latest = Math.max(latest, now + shortest + (longest - shortest) * Math.random());
    onTheirWay.push(action);
    setTimeout(() => onTheirWay.shift()?.(), latest - now);
  };
}
