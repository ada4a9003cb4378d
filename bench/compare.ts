/** A short run only tells whether everything still works: its figures say nothing. */
export const isShort = globalThis.process?.env.BENCH === 'short';

/** Ends in failure when a figure is beyond its limit. One that no busy machine changes `countsAlways`. */
export function judge(isBeyondLimit: boolean, countsAlways = false): void {
  if (isBeyondLimit && (countsAlways || !isShort)) process.exitCode = 1;
}

/** Milliseconds that two ways of doing the same take, and how many times as long ours does. */
export interface Comparison {
  ours: number;
  theirs: number;
  ratio: number;
}

/**
 * Runs both in turns, so that a busy machine slows both down alike, and takes the middle of all rounds. The first
 * rounds only warm up.
 */
export function compare(ours: () => void, theirs: () => void, rounds = 100): Comparison {
  const times: [number[], number[]] = [[], []];
  for (const round of roundsOf(rounds)) {
    const both = [timeOf(ours), timeOf(theirs)];
    if (round < 0) continue;
    times[0].push(both[0]);
    times[1].push(both[1]);
  }
  const our = middleOf(times[0]);
  const their = middleOf(times[1]);
  return { ours: our, theirs: their, ratio: our / their };
}

/** Milliseconds that one call takes, the middle of many. What has to happen between the calls isn't counted. */
export function measure(run: () => void, rounds = 100, between = () => {}): number {
  const times: number[] = [];
  for (const round of roundsOf(rounds)) {
    const time = timeOf(run);
    between();
    if (round >= 0) times.push(time);
  }
  return middleOf(times);
}

/** Those below 0 warm up. */
function* roundsOf(count: number): Generator<number> {
  const end = isShort ? 1 : count;
  for (let round = isShort ? 0 : -count / 5; round < end; round++) yield round;
}

/** Milliseconds that it takes once. */
export function timeOf(run: () => void): number {
  const start = performance.now();
  run();
  return performance.now() - start;
}

export function middleOf(times: readonly number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)];
}
