/** In ms: how long a request and its answer are on their way. */
const shortest = 60;
const longest = 300;

/** Does things as late as they are heard of from afar, in their order. */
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
